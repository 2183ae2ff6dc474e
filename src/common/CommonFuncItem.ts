import { BaseItem } from '../base/BaseItem';
import { isAuditHide } from '../data/builds';
import { GameData } from '../data/GameData';
import { GuideEventType } from '../data/guide';
import { FuncMain, FuncMainRight, FuncModel, getFuncCfg, isUnlockFunction, lockText } from '../data/unlock';
import { Label, type Node, Sprite, setGrey } from '../engine';
import { features } from '../manager/features';
import { Toast } from '../manager/Toast';
import { ComButton } from '../module/exBtn/ComButton';
import { BaseList } from '../module/exList/BaseList';

/** Above this place in its row, a feature is switched off. */
const LAST_SORT = 100;
const HIDDEN_WHILE_LOCKED = 2;

const bought: readonly number[] = [FuncMain.Shop, FuncMain.PlayCard, FuncMain.NewbieGift];
/** These have a picture of their own for the locked state. */
const pictured: readonly number[] = [FuncMain.PVP, FuncMain.Activity];

/**
 * Stands on the button of a gated feature and shows it locked or open. A locked button tells what it waits for. Parts of
 * the button are found by name, each where there is one: "icon", "lockText" (a label), "lockTip" (shown while locked),
 * "openTip" (shown once open), "preview" (a list of rewards).
 */
export class CommonFuncItem extends BaseItem {
  funcModel = FuncModel.MainRight;
  funcKey: number = FuncMainRight.Setting;
  /** Banners hand over their own. */
  btnClick: ComButton | null = null;

  onEnable(): void {
    this.refreshItem();
  }

  private part(name: string): Node | null {
    return this.node.find(name);
  }

  /** Also brings back a button that was hidden. */
  refreshItem(): void {
    const { funcModel, funcKey, node } = this;
    const row = getFuncCfg(funcModel, funcKey);
    if (!row) return;
    const waits = funcModel === FuncModel.Main && !features.isGuideEnd(GuideEventType.GuideFirst);
    if (row.sort > LAST_SORT || waits) {
      node.active = false;
      return;
    }
    this.setClickBtn();
    node.zIndex = row.sort;
    if (funcModel === FuncModel.Main && bought.includes(funcKey) && isAuditHide()) node.active = false;
  }

  setClickBtn(button?: ComButton): void {
    const open = isUnlockFunction(this.funcModel, this.funcKey);
    const text = open ? '' : lockText(this.funcModel, this.funcKey);
    this.btnClick = button ?? this.btnClick ?? this.getComponent(ComButton);
    this.btnClick?.setBlockAndFunc(!open, open ? null : () => Toast.show(text));
    const label = this.part('lockText');
    if (label) label.active = !open;
    if (label && !open) label.getComponent(Label)!.text = text;
    for (const [name, shown] of [
      ['lockTip', !open],
      ['openTip', open],
    ] as const) {
      const tip = this.part(name);
      if (tip) tip.active = shown;
    }
    this.preview(open);
    this.look(open);
  }

  private preview(open: boolean): void {
    const list = this.part('preview')?.getComponent(BaseList);
    const keys = getFuncCfg(this.funcModel, this.funcKey)?.displayReward ?? [];
    list?.setDataProvider(
      keys.map((type) => ({ type, num: 0, canPreview: true, isGray: !open, isHideBg: true, isHideNum: true })),
    );
  }

  private look(open: boolean): void {
    const { funcModel, funcKey, node } = this;
    const icon = this.part('icon');
    const isMain = funcModel === FuncModel.Main;
    let shown = true;
    if (funcModel === FuncModel.MainRight && icon) setGrey(icon, !open);
    else if (isMain && icon && pictured.includes(funcKey)) {
      icon.getComponent(Sprite)!.picture = `images/windows/main/icon_${funcKey}${open ? '' : '_0'}`;
    } else if (getFuncCfg(funcModel, funcKey)?.iconState === HIDDEN_WHILE_LOCKED) {
      shown = open && !(isMain && funcKey === FuncMain.NewbieGift && !GameData.PlayerData.hasNewbieGift);
    } else setGrey(node, !open);
    node.active = shown;
  }
}
