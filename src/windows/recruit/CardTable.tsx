/*
 * Lays the cards of one draw out in centred lines, turns them in order and opens the hero window
 * for those that bring a new hero. Dealing resets the shared progress and starts a chain in which
 * one card's turn sets off the next, unless the show is paused or skipped. Pause and replay arrive
 * as events. The end callback comes from the last card, from a skip, or at once when there are no
 * cards.
 */
import { LivePart } from '../../base/LivePart';
import { EventConst } from '../../data/EventConst';
import { NodePool, prefab } from '../../engine';
import { ViewManager } from '../../manager/ViewManager';
import { ViewType } from '../../manager/ViewType';
import { arrive, pop } from '../../module/motion';
import { type CardRecord, newHeroOf } from './deal';
import { RecruitRwdItem } from './RecruitRwdItem';

const TURN_EVERY = 0.2;
const PER_LINE = 4;
const PITCH_X = 158;
const PITCH_Y = 214;

/** Lines of at most four; the last one stands in the middle. */
function placeOf(index: number, count: number): { x: number; y: number } {
  const lines = Math.ceil(count / PER_LINE);
  const line = Math.floor(index / PER_LINE);
  const inLine = line < lines - 1 ? PER_LINE : count - line * PER_LINE;
  return { x: ((index % PER_LINE) - (inLine - 1) / 2) * PITCH_X, y: ((lines - 1) / 2 - line) * PITCH_Y };
}

/** Deals the cards of a draw from its middle, turns them one after the other, and presents the new heroes among them. */
export class CardTable extends LivePart {
  /** Goes on turning while a hero is presented. */
  isHasty = false;
  private readonly pool = new NodePool(RecruitRwdItem);
  private cards: RecruitRwdItem[] = [];
  private next = 0;
  private turned = 0;
  private isPaused = false;
  private isSkipped = false;
  private onEnd: (() => void) | null = null;

  protected override events() {
    return {
      [EventConst.RECRUIT_SHOW_VIEW_ANIM_PAUSE]: () => {
        if (!this.isSkipped && !this.isHasty) this.isPaused = true;
      },
      [EventConst.RECRUIT_SHOW_VIEW_ANIM_REPLAY]: this.presented,
    };
  }

  onDestroy(): void {
    this.pool.clear();
  }

  clear(): void {
    this.unscheduleAll();
    for (const card of this.cards) this.pool.give(card);
    this.cards = [];
  }

  /** `onEnd` runs once: when the last card lies still, or when the player skips the show. */
  deal(records: readonly CardRecord[], onEnd: () => void): void {
    this.clear();
    Object.assign(this, { next: 0, turned: 0, isPaused: false, isSkipped: false, onEnd });
    this.cards = records.map((record, i) => {
      const card = this.pool.take();
      // A card from the pool may still carry the skip of an earlier show.
      card.setSkip(false);
      card.data = record;
      this.node.addChild(card.node);
      const { x, y } = placeOf(i, records.length);
      card.node.setPosition(x, y);
      arrive(card.node, { x: -x, y: -y }, 0.2, { ease: 'sineOut' });
      pop(card.node, 0.2, { from: 1.2, over: 1.2, back: 0.3, ease: 'backOut' });
      return card;
    });
    if (records.length) this.scheduleOnce(() => this.turnNext(), 0.5);
    else this.end();
  }

  private turnNext(): void {
    const card = this.cards[this.next];
    // Returns before `next` moves on, so that presented() can resume with this same card.
    if (this.isPaused || this.isSkipped || !card) return;
    this.next++;
    const isLast = this.next === this.cards.length;
    card.actBack(
      TURN_EVERY,
      () => {
        if (!isLast) this.turnNext();
      },
      () => {
        this.turned++;
        this.present([card]);
        if (isLast) this.end();
      },
    );
  }

  private present(cards: readonly RecruitRwdItem[]): void {
    const heroes = cards.map(({ data }) => newHeroOf(data)).filter(Boolean);
    if (heroes.length === 0) return;
    ViewManager._ins.showView(ViewType.NewHeroView, { data: heroes, onFail: () => this.presented() });
  }

  private presented(): void {
    // Closing the hero window and failing to open it both lead here. Without this check a show
    // that is not paused would start an extra turn.
    if (!this.isPaused) return;
    this.isPaused = false;
    this.turnNext();
  }

  private end(): void {
    this.onEnd?.();
    // Emptied so that the last card's callback, coming after a skip, does not end the show twice.
    this.onEnd = null;
  }

  /** Turns everything at once. */
  skip(): void {
    this.isSkipped = true;
    for (const card of this.cards) card.setSkip(true);
    // `turned` counts finished turns, not begun ones, so a card still in motion is included.
    this.present(this.cards.slice(this.turned));
    this.end();
  }
}

export default prefab(CardTable, <node />);
