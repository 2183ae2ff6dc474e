const BRIGHT = '#85ef45';
const DEEP = '#2F8718';

/** Texts whose green is meant for dark ground, readable on a light one. */
export const onPaper = (text: string): string => text.replaceAll(BRIGHT, DEEP);
