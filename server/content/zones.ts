/** Servers that players can choose from, oldest first: when each opened, as an epoch in milliseconds. */
export const zones: { openedAt: number }[] = ['2026-01-05', '2026-06-01'].map((day) => ({ openedAt: Date.parse(day) }));
