import { EventCenter } from '../../../base/EventCenter';
import { Gauge, Heading, RedDot, TextButton } from '../../../common/kit';
import { paths } from '../../../common/picturePaths';
import { StarRow } from '../../../common/StarRow';
import { colors, pictures } from '../../../common/theme';
import { DataCfg } from '../../../data/DataCfg';
import { DataProxy } from '../../../data/DataProxy';
import { EventConst } from '../../../data/EventConst';
import { GameData } from '../../../data/GameData';
import { ResourceType } from '../../../data/GameEnum';
import { ServerMsg } from '../../../data/ServerMsg';
import type { HeroRecord } from '../../../data/state';
import {
  type Label,
  type Node,
  type ProgressBar,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  setGrey,
  Tween,
  tween,
} from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { formatNum, formatRound } from '../../../module/tools/numbers';
import { HeroPanel } from '../HeroPanel';
import { PowerUpNode } from '../PowerUpNode';
import {
  artifactOf,
  ETERNAL,
  getArtChangeData,
  isArtIsActivation,
  isArtIsBreak,
  isShowUpBtnDot,
  MYTHIC,
  topStar,
} from './ArtifactCtl';
import { GodHoodCell } from './GodHoodCell';
import { setWorthColor } from './looks';

const SLOTS = [0, 1, 2, 3, 4, 5];
const FLOAT = 10;
const FLOAT_SECONDS = 2;

/** The hero's artifact: its quality, its stars and its divinities. */
export class ArtifactInfoNode extends HeroPanel {
  ring!: Sprite;
  light!: Node;
  bigIcon!: Sprite;
  glow!: Node;
  nameLab!: Label;
  stars!: StarRow;
  btnMain!: Node;
  btnMainLab!: Label;
  bar!: ProgressBar;
  countLab!: Label;
  fragmentBg!: Sprite;
  fragmentIcon!: Sprite;
  btnUpLab!: Label;
  redpoint!: Node;
  bonus!: RichText;
  burst!: Skeleton;
  cell0!: GodHoodCell;
  cell1!: GodHoodCell;
  cell2!: GodHoodCell;
  cell3!: GodHoodCell;
  cell4!: GodHoodCell;
  cell5!: GodHoodCell;
  private mHeroId = 0;

  protected override events() {
    return { [EventConst.REFRESH_ARTIFACT_BREAKBTN]: this.onClickActivationBtn };
  }

  override initView({ uuid }: HeroRecord, force = false): void {
    if (!force && uuid === this.mHeroId) return;
    this.mHeroId = uuid;
    const fragment = `${ResourceType.Artf}${uuid}`;
    this.bigIcon.picture = paths.getArtifactBigIcon(uuid);
    this.fragmentIcon.picture = paths.getItemIcon(fragment);
    this.fragmentBg.picture = paths.getItemFragmentBg(DataProxy.getGoodCfg(fragment)?.frame ?? 1);
    for (const pos of SLOTS) this[`cell${pos}` as 'cell0'].init({ heroId: uuid, pos });
    this.drawArtifact();
    this.drawStars();
  }

  private get hero(): HeroRecord {
    return DataProxy.getHeroDataById(this.mHeroId)!;
  }

  private drawArtifact(): void {
    const { q, a } = this.hero.atf;
    const isActive = a > 0;
    setText(this.nameLab, artifactOf(this.mHeroId, q)?.artifactName ?? '');
    setWorthColor(this.nameLab, q + 1);
    this.ring.picture = paths.getArtifactBgIcon(q);
    this.light.active = isActive;
    this.glow.active = q >= 2;
    const icon = this.bigIcon.node;
    setGrey(icon, !isActive);
    Tween.stopOf(icon);
    icon.y = 0;
    if (isActive) {
      tween(icon)
        .forever((turn) =>
          turn.to(FLOAT_SECONDS, { y: FLOAT }, 'sineInOut').to(FLOAT_SECONDS, { y: -FLOAT }, 'sineInOut'),
        )
        .start();
    }
    this.btnMain.active = isActive ? isArtIsBreak(this.mHeroId) : isArtIsActivation(this.mHeroId);
    setText(this.btnMainLab, isActive ? 'SG_UI_INFO_2' : 'SG_UI_INFO_1');
  }

  private drawStars(): void {
    const { s } = this.hero.atf;
    const next = DataCfg.artifactStars[s + 1];
    this.redpoint.active = isShowUpBtnDot(this.mHeroId);
    this.stars.star = s;
    this.bonus.node.active = !!next;
    setText(this.btnUpLab, next ? 'UI_STANDARD_11' : 'UI_HERO_36');
    if (!next) {
      this.countLab.text = 'Max';
      this.bar.progress = 1;
      return;
    }
    const owned = DataProxy.getResourceCnt(`${ResourceType.Artf}${this.mHeroId}`);
    this.countLab.text = `${formatNum(owned)}/${formatNum(next.materialNum)}`;
    this.bar.progress = owned / next.materialNum;
    const now = DataCfg.artifactStars[Math.min(s, topStar())]!;
    const gain = `${formatRound(100 * (next.artifactAddition - now.artifactAddition))}%`;
    this.bonus.text = t('SG_UI_INFO_3', gain, gain, gain);
  }

  // A better artifact

  onClickActivationBtn(): void {
    if (isArtIsActivation(this.mHeroId)) {
      this.improve(ServerMsg.artifact_activate);
      return;
    }
    if (!isArtIsBreak(this.mHeroId)) return;
    const go = () => this.isValid && this.improve(ServerMsg.artifact_promotion);
    if (this.hero.atf.q === MYTHIC) this.askForMaterial(go);
    else go();
  }

  private askForMaterial(callback: () => void): void {
    const { material, materialNum, artifactName } = artifactOf(this.mHeroId, ETERNAL)!;
    ViewManager._ins.showView(ViewType.CommonTipView, {
      data: {
        des: t('SG_UI_INFO_14', materialNum, t(DataProxy.getGoodCfg(material)?.name ?? ''), t(artifactName)),
        btnLab: t('SG_UI_INFO_2'),
        useNum: materialNum,
        useIcon: paths.getItemIcon(material),
        callback,
      },
    });
  }

  private improve(post: string): void {
    const heroId = this.mHeroId;
    const { atf, power } = this.hero;
    const isActivation = post === ServerMsg.artifact_activate;
    const data = { heroId, oldLevel: atf.s, oldQuality: atf.q, oldPower: power, isActivation };
    const before = { ...GameData.ResourceData };
    act(this, {
      post,
      body: { hid: heroId },
      then: () => {
        if (heroId !== this.mHeroId) return;
        this.drawArtifact();
        this.drawStars();
      },
      done: () => {
        this.announce();
        SoundManager._ins.playEffect(SoundType.hero_star_up);
        const changed = getArtChangeData(before);
        const onClose = () =>
          changed.length > 0 && ViewManager._ins.showView(ViewType.ArtifactChangeView, { data: changed });
        ViewManager._ins.showView(ViewType.ArtifactActivationView, { data, onClose });
        ViewManager._ins.destroyView(ViewType.ArtifactInfoView);
      },
    });
  }

  private announce(): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_STATUEVIEW);
    EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { noFresh: true });
  }

  // Stars

  onClickUpBtn(): void {
    if (!(this.hero.atf.a > 0)) {
      Toast.show(t('SG_UI_INFO_13'));
      return;
    }
    const heroId = this.mHeroId;
    const before = this.hero.power;
    act(this, {
      post: ServerMsg.artifact_star,
      body: { hid: heroId },
      then: () => {
        this.burst.play('show');
        this.drawStars();
      },
      done: () => {
        this.announce();
        EventCenter.dispatchEvent(EventConst.REFRESH_GODCELL, { showLight: true });
        SoundManager._ins.playEffect(SoundType.equip_quality_up);
        const power = DataProxy.getHeroDataById(heroId)?.power ?? before;
        PowerUpNode.show(power, power - before);
      },
    });
  }

  onClickArtifactBtn(): void {
    ViewManager._ins.showView(ViewType.ArtifactInfoView, { data: { heroId: this.mHeroId, canBreak: true } });
  }
}

/** Three divinities on either side of the artifact. */
const placeOf = (slot: number) => ({ x: slot < 3 ? -280 : 280, y: 150 - (slot % 3) * 128 });

export default prefab(
  ArtifactInfoNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node centerX={0} centerY={80}>
      <Sprite bindNode="light" picture="images/kit/rays" width={520} height={520} opacity={110} />
      <Sprite bind="ring" width={300} height={300} />
      <Sprite bindNode="glow" picture="images/kit/glow" width={300} height={300} opacity={150} />
      <ComButton width={260} height={260} onClick="onClickArtifactBtn">
        <Sprite bind="bigIcon" width={230} height={230} />
      </ComButton>
      <Skeleton bind="burst" path="spine/windows/hero/level_up" y={-100} />
      <Sprite picture={pictures.pill} width={430} height={52} y={-176}>
        <Heading bind="nameLab" size={30} width={390} height={46} />
      </Sprite>
      <StarRow bind="stars" y={-212} scale={1.2} />
      {SLOTS.map((slot) => (
        <GodHoodCell bind={`cell${slot}`} {...placeOf(slot)} />
      ))}
      <TextButton
        bindNode="btnMain"
        labelBind="btnMainLab"
        kind="confirm"
        size={28}
        width={240}
        height={80}
        y={194}
        onClick="onClickActivationBtn"
      >
        <RedDot active />
      </TextButton>
    </node>
    <node bind="lower" centerX={0} bottom={10} width={720} height={230}>
      <RichText bind="bonus" fontSize={22} y={92} maxWidth={680} align="center" color={colors.white} />
      <Sprite bind="fragmentBg" width={64} height={64} x={-216} y={42}>
        <Sprite bind="fragmentIcon" width={48} height={48} />
      </Sprite>
      <Gauge bind="bar" width={340} height={34} x={0} y={42} tint={0xffb239}>
        <Heading bind="countLab" font="text" size={22} width={320} height={30} />
      </Gauge>
      <TextButton labelBind="btnUpLab" kind="confirm" width={290} height={92} y={-42} onClick="onClickUpBtn">
        <RedDot bindNode="redpoint" />
      </TextButton>
    </node>
  </node>,
);
