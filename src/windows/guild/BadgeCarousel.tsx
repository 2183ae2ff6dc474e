/*
 * Shows seven badges in a strip that turns by swipes and wraps round at both ends. A touch goes
 * through `swipe` to `turn`, which changes the chosen number and moves every node one place on.
 * `order` remembers where each node stands, so the `badge` setter can redraw the strip after turns
 * without moving nodes back to their first places.
 */
import { paths } from '../../common/picturePaths';
import { Component, Mask, type Node, prefab, Sprite, type Touch, tween } from '../../engine';
import { BADGES } from './GuildCtl';

const PLACES = [-494, -332, -172, 0, 172, 332, 494];
const CENTRE = 3;
const SWIPE = 30;
/**
 * Longer than the glide, so the nodes have arrived before a swipe may turn the strip again.
 */
const PAUSE_SECONDS = 0.4;
const GLIDE_SECONDS = 0.3;

/** Badge numbers go round. */
export const badgeAt = (centre: number, steps: number): number =>
  ((((centre - 1 + steps) % BADGES) + BADGES) % BADGES) + 1;
const opacityAt = (place: number) => (Math.abs(place - CENTRE) <= 1 ? 255 : 127.5);
const scaleAt = (place: number) => (place === CENTRE ? 0.83 : 0.6);

/** The guild's badges in a strip; the one in the middle is chosen. */
export class BadgeCarousel extends Component {
  strip!: Node;
  private centre = 1;
  /** Place of each node in the strip. */
  private order = PLACES.map((_, place) => place);
  private isMoving = false;
  private from = 0;

  onEnable(): void {
    this.node.on('touchstart', this.begin, this);
    this.node.on('touchmove', this.swipe, this);
    this.node.on('touchend', this.swipe, this);
    this.node.on('touchcancel', this.swipe, this);
  }
  onDisable(): void {
    this.node.offOwner(this);
  }

  get badge(): number {
    return this.centre;
  }
  set badge(badge: number) {
    this.centre = badge;
    for (const [i, node] of this.strip.children.entries()) this.put(node, this.order[i]!);
  }

  private put(node: Node, place: number): void {
    node.x = PLACES[place]!;
    node.scale = scaleAt(place);
    this.dress(node, place);
  }

  private dress(node: Node, place: number): void {
    node.opacity = opacityAt(place);
    node.getComponent(Sprite)!.picture = `images/windows/guild/badge/frame${Number(place === CENTRE)}`;
    node.getChild('icon')!.getComponent(Sprite)!.picture = paths.getGuildBadgeIcon(
      badgeAt(this.centre, place - CENTRE),
    );
  }

  private begin(touch: Touch): void {
    this.from = touch.at.x;
  }

  private swipe(touch: Touch): void {
    const way = this.from - touch.at.x;
    // A drag to the left gives a positive way and so the next badge. `from` stays where the touch
    // began, so a finger held more than 30 away turns again with its next move after the pause.
    if (!this.isMoving && Math.abs(way) > SWIPE) this.turn(Math.sign(way));
  }

  /** 1 brings the next badge, -1 the one before. */
  turn(steps: number): void {
    this.isMoving = true;
    this.scheduleOnce(() => {
      this.isMoving = false;
    }, PAUSE_SECONDS);
    // From badge 1 a step of -1 gives ((0 - 1) % 14 + 14) % 14 + 1 = 14. The new centre must stand
    // before the loop, since `dress` counts from it.
    this.centre = badgeAt(this.centre, steps);
    this.strip.children.forEach((node, i) => {
      const next = this.order[i]! - steps;
      const place = (next + PLACES.length) % PLACES.length;
      this.order[i] = place;
      // A node that leaves one end jumps to the other without a glide. At 494 its width of 200 *
      // 0.6 = 120 begins at 434, beyond the mask's edge at 310, so the jump is not seen.
      if (place !== next) {
        this.put(node, place);
        return;
      }
      // Picture and opacity change at once; only position and scale glide.
      this.dress(node, place);
      tween(node)
        .to(GLIDE_SECONDS, { x: PLACES[place]!, scale: scaleAt(place) }, 'circOut')
        .start();
    });
  }
}

export default prefab(
  BadgeCarousel,
  <node width={620} height={190}>
    <node width={620} height={190} with={<Mask />}>
      <node bind="strip">
        {PLACES.map(() => (
          <Sprite width={200} height={200}>
            <Sprite name="icon" width={150} height={150} />
          </Sprite>
        ))}
      </node>
    </node>
  </node>,
);
