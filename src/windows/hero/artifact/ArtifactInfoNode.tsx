/*
 * Draws the artifact page of one hero and sends its two kinds of request: a better artifact and
 * one more star. `initView` sets the hero, after which `drawArtifact` and `drawStars` read
 * everything from the stored hero data, so they can simply run again once a request has changed
 * it. Both requests note the old values first, redraw on success, then tell the rest of the game
 * and show the gain. `mHeroId` is the shared state, and since it may change while a request is
 * under way, the methods keep their own copy of it.
 */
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
import { type PostPath, ServerMsg } from '../../../data/ServerMsg';
import type { HeroRecord } from '../../../data/state';
import {
  type Label,
  Layout,
  type Node,
  type ProgressBar,
  prefab,
  RichText,
  Skeleton,
  Sprite,
  setGrey,
} from '../../../engine';
import { act } from '../../../manager/act';
import { SoundManager, SoundType } from '../../../manager/SoundManager';
import { Toast } from '../../../manager/Toast';
import { ViewManager } from '../../../manager/ViewManager';
import { ViewType } from '../../../manager/ViewType';
import { ComButton } from '../../../module/exBtn/ComButton';
import { t } from '../../../module/i18n/i18n';
import { setText } from '../../../module/i18n/LocalizedLabel';
import { appear, arrive, bob, pop, settle } from '../../../module/motion';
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

/**
 * The glow plays from this quality upwards.
 */
const LEGEND = 2;
/** Where the divinities stand on either side of the artifact. */
const SIDE = 236.5;
/**
 * Eight frames at 60 per second, about 0.13 seconds; the length of each step of the entrance.
 */
const FRAMES = 8 / 60;

/** The hero's artifact: its quality, its stars and its divinities. */
export class ArtifactInfoNode extends HeroPanel {
  /** Icon, ring and light. */
  middle!: Node;
  left!: Node;
  right!: Node;
  ring!: Sprite;
  light!: Node;
  bigIcon!: Sprite;
  glow!: Skeleton;
  hint!: Node;
  nameLab!: Label;
  stars!: StarRow;
  btnMain!: Node;
  btnMainLab!: Label;
  bar!: ProgressBar;
  countLab!: Label;
  fragmentBg!: Sprite;
  fragmentIcon!: Sprite;
  btnUpNode!: Node;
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
  /**
   * Stays 0 until the first `initView`; the getter `hero` must not be used before that.
   */
  private mHeroId = 0;

  onLoad(): void {
    // Started once for the lifetime of the node; `drawStars` merely shows or hides the arrow.
    bob(this.hint, 10, 0.3);
  }

  protected override events() {
    // The event runs the same handler as the button here, so it passes through the same checks.
    return { [EventConst.REFRESH_ARTIFACT_BREAKBTN]: this.onClickActivationBtn };
  }

  override initView({ uuid }: HeroRecord, force = false): void {
    // The same hero is not drawn again unless forced, so a change to his data needs a forced call
    // or the draw methods themselves.
    if (!force && uuid === this.mHeroId) return;
    this.mHeroId = uuid;
    const fragment = `${ResourceType.Artf}${uuid}`;
    this.bigIcon.picture = paths.getArtifactBigIcon(uuid);
    this.fragmentIcon.picture = paths.getItemIcon(fragment);
    this.fragmentBg.picture = paths.getItemFragmentBg(DataProxy.getGoodCfg(fragment)?.frame ?? 1);
    for (const [pos, cell] of this.cells.entries()) cell.init({ heroId: uuid, pos });
    this.drawArtifact();
    this.drawStars();
  }

  /**
   * The place in this array is the slot that `initView` gives to each cell, so the order must stay
   * 0 to 5.
   */
  private get cells(): GodHoodCell[] {
    return [this.cell0, this.cell1, this.cell2, this.cell3, this.cell4, this.cell5];
  }

  /** The artifact pops up, its sides slide out from behind it, and the divinities light up on them. */
  protected override moveParts(isShown: boolean, delay: number): void {
    // Only the entrance is animated; hiding leaves the parts as they are.
    if (!isShown) return;
    const ease = 'sineIn';
    pop(this.middle, FRAMES, { from: 0, over: 1.2, ease, delay });
    for (const side of [this.left, this.right]) {
      // The offset is the side's own position reversed: the left one at -236.5 starts at +236.5
      // from there, which is the centre.
      arrive(side, { x: -side.x }, FRAMES, { ease, delay: delay + FRAMES });
      appear(side, FRAMES, { delay: delay + FRAMES });
    }
    // Two steps after the start, when both sides have arrived.
    for (const { node } of this.cells) pop(node, FRAMES, { from: 0, ease, delay: delay + 2 * FRAMES });
  }

  private get hero(): HeroRecord {
    // Looked up at each use, so it gives the stored state of the moment, not the one from
    // `initView`.
    return DataProxy.getHeroDataById(this.mHeroId)!;
  }

  private drawArtifact(): void {
    const { q, a } = this.hero.atf;
    const isActive = a > 0;
    setText(this.nameLab, artifactOf(this.mHeroId, q)?.artifactName ?? '');
    setWorthColor(this.nameLab, q + 1);
    this.ring.picture = paths.getArtifactBgIcon(q);
    this.light.active = isActive;
    this.glow.node.active = q >= LEGEND;
    // The animation number is one below the quality: 2 plays `loop2_1` and 4 plays `loop2_3`.
    if (q >= LEGEND) this.glow.play(`loop2_${q - 1}`, true);
    const icon = this.bigIcon.node;
    setGrey(icon, !isActive);
    // Only an active artifact floats; otherwise it must be settled, or it would go on floating
    // after a switch from a hero whose artifact is active.
    if (isActive) bob(icon, 20, 2);
    else settle(icon);
    // An inactive artifact can only be activated and an active one only raised, so one button
    // serves both. This is set before the picture of the star button, which depends on it.
    this.btnMain.active = isActive ? isArtIsBreak(this.mHeroId) : isArtIsActivation(this.mHeroId);
    setText(this.btnMainLab, isActive ? 'SG_UI_INFO_2' : 'SG_UI_INFO_1');
    // One button shines: a new quality comes before a star.
    this.btnUpNode.getComponent(Sprite)!.picture = pictures.button[this.btnMain.active ? 'quiet' : 'primary'];
  }

  private drawStars(): void {
    const { s } = this.hero.atf;
    const next = DataCfg.artifactStars[s + 1];
    this.redpoint.active = isShowUpBtnDot(this.mHeroId);
    this.stars.star = s;
    this.hint.active = !!next;
    this.bonus.node.active = !!next;
    setText(this.btnUpLab, next ? 'UI_STANDARD_11' : 'UI_HERO_36');
    // With no row for the next star the top is reached: the bar is full, and leaving here keeps
    // the code below from reading a missing row.
    if (!next) {
      this.countLab.text = 'Max';
      this.bar.progress = 1;
      return;
    }
    const owned = DataProxy.getResourceCnt(`${ResourceType.Artf}${this.mHeroId}`);
    this.countLab.text = `${formatNum(owned)}/${formatNum(next.materialNum)}`;
    // With 15 fragments of the 20 needed, the label reads 15/20 and the bar stands at 0.75.
    this.bar.progress = owned / next.materialNum;
    const now = DataCfg.artifactStars[Math.min(s, topStar())]!;
    // The difference between two stars in percent: additions of 0.25 and 0.5 make a gain of 25. It
    // fills three places in the text because `artifactStats` applies one factor to damage, defense
    // and life alike.
    const gain = `${formatRound(100 * (next.artifactAddition - now.artifactAddition))}%`;
    this.bonus.text = t('SG_UI_INFO_3', gain, gain, gain);
  }

  // A better artifact

  onClickActivationBtn(): void {
    // Checked anew on each call, since the event can arrive when the button is hidden. Activation
    // comes first, and if neither step is possible nothing is sent.
    if (isArtIsActivation(this.mHeroId)) {
      this.improve(ServerMsg.artifact_activate);
      return;
    }
    if (!isArtIsBreak(this.mHeroId)) return;
    // The answer to the question may come after this node is gone, so validity is tested when the
    // callback runs.
    const go = () => this.isValid && this.improve(ServerMsg.artifact_promotion);
    if (this.hero.atf.q === MYTHIC) this.askForMaterial(go);
    else go();
  }

  private askForMaterial(callback: () => void): void {
    // The cost stands in the row of the eternal artifact, the one to be reached, which is also
    // where `isArtIsBreak` looks it up.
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

  private improve(post: PostPath): void {
    const heroId = this.mHeroId;
    const { atf, power } = this.hero;
    const isActivation = post === ServerMsg.artifact_activate;
    // The old numbers are copied out before the request, because afterwards the hero's record
    // holds the new ones.
    const data = { heroId, oldLevel: atf.s, oldQuality: atf.q, oldPower: power, isActivation };
    // A copy, not a reference: `getArtChangeData` compares it with the stock after the request,
    // and a shared object could show no difference.
    const before = { ...GameData.ResourceData };
    act(this, {
      post,
      body: { hid: heroId },
      then: () => {
        // If another hero was chosen in the meantime, the page belongs to him and is left alone;
        // the steps in `done` still run for the hero of the request.
        if (heroId !== this.mHeroId) return;
        this.drawArtifact();
        this.drawStars();
      },
      done: () => {
        this.announce();
        SoundManager._ins.playEffect(SoundType.hero_star_up);
        // Must run after the new stock is stored, since it looks for artifacts that were held
        // before and are gone now.
        const changed = getArtChangeData(before);
        // Dismantled artifacts are shown only after the celebration is closed, and not at all when
        // there are none.
        const onClose = () =>
          changed.length > 0 && ViewManager._ins.showView(ViewType.ArtifactChangeView, { data: changed });
        ViewManager._ins.showView(ViewType.ArtifactActivationView, { data, onClose });
        // Closes the details that `onClickArtifactBtn` may have opened, which describe the
        // artifact as it was.
        ViewManager._ins.destroyView(ViewType.ArtifactInfoView);
      },
    });
  }

  /**
   * Both kinds of request end with this, so that other views can follow the changed hero.
   */
  private announce(): void {
    EventCenter.dispatchEvent(EventConst.REFRESH_STATUEVIEW);
    EventCenter.dispatchEvent(EventConst.HERO_VIEW_UPDATE, { noFresh: true });
  }

  // Stars

  onClickUpBtn(): void {
    // Stars need an active artifact; without one a toast explains this and no request is sent.
    if (!(this.hero.atf.a > 0)) {
      Toast.show(t('SG_UI_INFO_13'));
      return;
    }
    const heroId = this.mHeroId;
    // A plain number taken before the request, so the later change of the record cannot alter it.
    const before = this.hero.power;
    act(this, {
      post: ServerMsg.artifact_star,
      body: { hid: heroId },
      then: () => {
        // A star leaves the quality as it is, so the star part alone is drawn again.
        this.burst.play('show');
        this.drawStars();
      },
      done: () => {
        this.announce();
        EventCenter.dispatchEvent(EventConst.REFRESH_GODCELL, { showLight: true });
        SoundManager._ins.playEffect(SoundType.equip_quality_up);
        // Asked for by the noted id, as the page may show another hero by now. If he cannot be
        // found, the old power is used and the gain is 0.
        const power = DataProxy.getHeroDataById(heroId)?.power ?? before;
        PowerUpNode.show(power, power - before);
      },
    });
  }

  onClickArtifactBtn(): void {
    ViewManager._ins.showView(ViewType.ArtifactInfoView, { data: { heroId: this.mHeroId, canBreak: true } });
  }
}

/**
 * The slot number becomes the bind name, so slot 4 fills the field `cell4`. The place in the
 * column depends on the index instead: 130, 4 and -122 from top to bottom.
 */
const Side = ({ bind, slots, x }: { bind: string; slots: readonly number[]; x: number }) => (
  <Sprite bindNode={bind} picture="images/kit/panel_dark" width={116} height={396} x={x} y={-8}>
    {slots.map((slot, i) => (
      <GodHoodCell bind={`cell${slot}`} y={130 - i * 126} />
    ))}
  </Sprite>
);

/**
 * The middle stands after both sides in the tree and is drawn over them, which lets them slide out
 * from behind the artifact.
 */
export default prefab(
  ArtifactInfoNode,
  <node left={0} right={0} top={0} bottom={0}>
    <node centerX={0} centerY={106}>
      <Side bind="left" slots={[0, 1, 2]} x={-SIDE} />
      <Side bind="right" slots={[3, 4, 5]} x={SIDE} />
      <node bind="middle" y={20}>
        <Sprite bindNode="light" picture="images/kit/rays" width={520} height={520} opacity={110} />
        <Skeleton bind="glow" path="spine/windows/hero/artifact" />
        <Sprite bind="ring" width={310} height={310} />
        <ComButton width={260} height={260} onClick="onClickArtifactBtn">
          <Sprite bind="bigIcon" width={230} height={230} y={-10} />
        </ComButton>
      </node>
      <Skeleton bind="burst" path="spine/windows/hero/level_up" y={-100} />
      <Sprite picture={pictures.pill} width={350} height={52} y={-196}>
        <Heading bind="nameLab" size={30} width={320} height={46} />
      </Sprite>
      <StarRow bind="stars" y={-234} scale={1.2} />
      <TextButton
        bindNode="btnMain"
        labelBind="btnMainLab"
        size={28}
        width={240}
        height={84}
        y={204}
        onClick="onClickActivationBtn"
      >
        <RedDot active />
      </TextButton>
    </node>
    <node bind="lower" centerX={0} bottom={10} width={720} height={230}>
      <Layout direction="row" width={700} height={40} spacing={8} y={92}>
        <Sprite bindNode="hint" picture="images/kit/arrow_up" width={30} height={30} />
        <RichText bind="bonus" fontSize={22} color={colors.white} />
      </Layout>
      <Sprite bind="fragmentBg" width={64} height={64} x={-216} y={42}>
        <Sprite bind="fragmentIcon" width={48} height={48} />
      </Sprite>
      <Gauge bind="bar" width={340} height={34} x={0} y={42} tint={0xffb239}>
        <Heading bind="countLab" font="text" size={22} width={320} height={30} />
      </Gauge>
      <TextButton bindNode="btnUpNode" labelBind="btnUpLab" width={290} height={96} y={-46} onClick="onClickUpBtn">
        <RedDot bindNode="redpoint" />
      </TextButton>
    </node>
  </node>,
);
