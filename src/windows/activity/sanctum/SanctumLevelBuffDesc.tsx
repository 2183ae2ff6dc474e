/*
 * Gives the shared description bubble a class of its own, unchanged.
 */
import { prefab } from '../../../engine';
import { BubbleLayout, DescBubble } from './DescBubble';

export class SanctumLevelBuffDesc extends DescBubble {}

export default prefab(SanctumLevelBuffDesc, <BubbleLayout />);
