/*
 * Gives the shared description bubble a class of its own, unchanged.
 */
import { prefab } from '../../../engine';
import { BubbleLayout, DescBubble } from './DescBubble';

export class SanctumSelectBuffDesc extends DescBubble {}

export default prefab(SanctumSelectBuffDesc, <BubbleLayout />);
