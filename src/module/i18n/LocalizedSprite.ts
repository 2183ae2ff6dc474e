import { Component, Sprite } from '../../engine';
import { i18n } from './i18n';

/** Shows the current language's version of a picture on the sprite of its node. */
export class LocalizedSprite extends Component {
  private key = '';

  get textKey(): string {
    return this.key;
  }
  set textKey(key: string) {
    if (key === this.key) return;
    this.key = key;
    this.updateSprite();
  }

  updateSprite(): void {
    const sprite = this.node?.getComponent(Sprite);
    if (sprite && this.key) sprite.picture = `images/i18n/${i18n.i18nLanguage}/${this.key}`;
  }

  onLoad(): void {
    i18n.sprites.add(this);
    this.updateSprite();
  }

  onDestroy(): void {
    i18n.sprites.delete(this);
  }
}
