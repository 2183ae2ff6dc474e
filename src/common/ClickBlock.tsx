import { prefab, TouchStop } from '../engine';

/** Covers the stage, shows nothing and keeps every touch. */
export class ClickBlock extends TouchStop {}

export default prefab(ClickBlock, <node width={3000} height={3000} />);
