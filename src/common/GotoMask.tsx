import { BaseView } from '../base/BaseView';
import { prefab } from '../engine';

/** Stands among the open windows while a jump is under way, so that the hub holds back its pop-ups. */
export class GotoMask extends BaseView {}

export default prefab(GotoMask, <node left={0} right={0} top={0} bottom={0} />);
