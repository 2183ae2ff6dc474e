/*
 * Builds a stack of flat strips under one node and, on each step, sets their widths from the
 * fighter's present life, shields and energy. The whole stack fades in while the fighter's bar is
 * due to be shown and fades out afterwards. Once it is fully transparent a step ends early, so the
 * remembered life and the trail stand still until it is seen again.
 */
import { Node, Sprite } from '../../engine';
import type { BaseHero } from '../BaseHero';
import { sideColors } from './sides';

const WIDTH = 74;
const LIFE_HEIGHT = 7;
const ENERGY_HEIGHT = 3;
/**
 * Rim of the backing on each side: 74 + 2 * 3 makes it 80 wide.
 */
const EDGE = 3;
const FADE_SECONDS = 0.2;
/** Shares of the bar a second by which the trail follows. */
const TRAIL_SPEED = 0.9;
const TRAIL_DELAY_SECONDS = 0.25;

const looks = { back: 0x241b2f, trail: 0xffe9a8, lifeShield: 0xffd35c, shield: 0xbfe6ff };

/** Life, shields and energy over a fighter's head, seen for a while after a change. What was just lost trails behind. */
export class LifeBar {
  readonly node = new Node('LifeBar');
  private readonly trail: Node;
  private readonly life: Node;
  private readonly lifeShield: Node;
  private readonly shield: Node;
  private readonly energy: Node | null;
  private trailShare: number;
  private trailWaits = 0;
  private lastShare: number;

  constructor(private readonly fighter: BaseHero) {
    const hasEnergy = !!fighter.energyMgr;
    const energyRoom = hasEnergy ? ENERGY_HEIGHT + 1 : 0;
    // With energy the backing is 4 higher and sits 2 lower, so its upper edge stays at 6.5 either
    // way and the extra room opens below.
    const back = this.strip(looks.back, WIDTH + 2 * EDGE, LIFE_HEIGHT + 2 * EDGE + energyRoom, -EDGE, -energyRoom / 2);
    back.getComponent(Sprite)!.picture = 'images/windows/fight/rounded';
    this.trail = this.strip(looks.trail, WIDTH, LIFE_HEIGHT);
    this.life = this.strip(sideColors[fighter.camp], WIDTH, LIFE_HEIGHT);
    this.lifeShield = this.strip(looks.lifeShield, WIDTH, 3, 0, -3);
    this.shield = this.strip(looks.shield, WIDTH, 4, 0, 2.5);
    this.energy = hasEnergy ? this.strip(0x4fb8ff, WIDTH, ENERGY_HEIGHT, 0, -LIFE_HEIGHT / 2 - 3) : null;
    // Both start at the present share, so a fighter who enters wounded shows no trail.
    this.trailShare = this.lastShare = fighter.lifeShare;
    this.node.opacity = 0;
  }

  step(dt: number, time: number): void {
    const { fighter, node } = this;
    const isShown = fighter.isShown && !fighter.realDie && fighter.bloodBar.shownUntil > time;
    // A full fade takes 0.2 seconds: a step of 0.05 moves opacity by 63.75. The test for 0 below
    // relies on the node holding opacity at that bound.
    node.opacity += ((isShown ? 255 : -255) * dt) / FADE_SECONDS;
    if (node.opacity === 0) return;
    const { bloodBar, energyMgr, life, lifeShare } = fighter;
    // Every further loss starts the delay again. After a fall from 1 to 0.4 the trail rests 0.25
    // seconds, then needs about 0.67 to catch up.
    if (lifeShare < this.lastShare) this.trailWaits = TRAIL_DELAY_SECONDS;
    this.lastShare = lifeShare;
    this.trailWaits -= dt;
    // Healing lifts the trail at once, so it is never shorter than the life strip.
    if (this.trailShare < lifeShare) this.trailShare = lifeShare;
    else if (this.trailWaits <= 0) this.trailShare = Math.max(lifeShare, this.trailShare - TRAIL_SPEED * dt);
    fill(this.life, lifeShare);
    fill(this.trail, this.trailShare);
    // Measured against life, unlike the shield below, which has its own limit. Both show nothing
    // when their divisor is 0.
    fill(this.lifeShield, life > 0 ? bloodBar.getLifeShield() / life : 0);
    fill(this.shield, bloodBar.getShieldLimit() > 0 ? bloodBar.getShield() / bloodBar.getShieldLimit() : 0);
    if (this.energy && energyMgr) fill(this.energy, energyMgr.getCurEnergy() / energyMgr.getMaxEnergy());
  }

  /**
   * Anchored at its left end, so a strip that loses width shrinks towards the left. The offset
   * counts from the bar's left edge.
   */
  private strip(color: number, width: number, height: number, left = 0, y = 0): Node {
    const node = new Node('Strip');
    node.setAnchor(0, 0.5);
    node.setSize(width, height);
    node.setPosition(left - WIDTH / 2, y);
    node.addComponent(Sprite).picture = 'images/windows/fight/white';
    node.color = color;
    return this.node.addChild(node);
  }
}

/**
 * A share above 1, such as a life shield larger than life, just fills the bar.
 */
function fill(node: Node, share: number): void {
  node.width = WIDTH * Math.min(1, Math.max(0, share));
}
