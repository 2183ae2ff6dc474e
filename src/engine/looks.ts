import { ColorMatrixFilter, Filter, GlProgram, UniformGroup } from 'pixi.js';
import { Component } from './Component';
import type { Node } from './Node';

const greys = new WeakMap<Node, ColorMatrixFilter>();

/** Shows a node with everything in it in grey, or in colour again; its buttons keep working. */
export function setGrey(node: Node, on: boolean): void {
  const before = greys.get(node);
  if (on === !!before) return;
  const others = [...(node.view.filters ?? [])].filter((filter) => filter !== before);
  greys.delete(node);
  if (on) {
    const grey = new ColorMatrixFilter({ resolution: 'inherit' });
    grey.desaturate();
    greys.set(node, grey);
    others.push(grey);
  }
  node.view.filters = others;
}

const vertex = `in vec2 aPosition;
out vec2 vTextureCoord;
out vec2 vShare;
uniform vec4 uInputSize;
uniform vec4 uOutputFrame;
uniform vec4 uOutputTexture;
void main(void) {
  vec2 position = aPosition * uOutputFrame.zw + uOutputFrame.xy;
  position.x = position.x * (2.0 / uOutputTexture.x) - 1.0;
  position.y = position.y * (2.0 * uOutputTexture.z / uOutputTexture.y) - uOutputTexture.z;
  gl_Position = vec4(position, 0.0, 1.0);
  vTextureCoord = aPosition * (uOutputFrame.zw * uInputSize.zw);
  vShare = aPosition;
}`;
const fragment = `in vec2 vTextureCoord;
in vec2 vShare;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform vec3 uTopLeft;
uniform vec3 uTopRight;
uniform vec3 uBottomLeft;
uniform vec3 uBottomRight;
void main(void) {
  vec4 color = texture(uTexture, vTextureCoord);
  vec3 top = mix(uTopLeft, uTopRight, vShare.x);
  vec3 bottom = mix(uBottomLeft, uBottomRight, vShare.x);
  finalColor = vec4(color.rgb * mix(top, bottom, vShare.y), color.a);
}`;

/** Colours the node's picture or text with four corner colours, 0xrrggbb, blended between them. */
export class CornerColors extends Component {
  topLeft = 0xffffff;
  topRight = 0xffffff;
  bottomLeft = 0xffffff;
  bottomRight = 0xffffff;
  private filter: Filter | null = null;

  onEnable(): void {
    this.apply();
  }

  onDisable(): void {
    if (this.filter) this.node.view.filters = [...(this.node.view.filters ?? [])].filter((f) => f !== this.filter);
  }

  /** After changing a colour while shown. */
  apply(): void {
    const colors = {
      uTopLeft: this.topLeft,
      uTopRight: this.topRight,
      uBottomLeft: this.bottomLeft,
      uBottomRight: this.bottomRight,
    };
    const uniforms = Object.fromEntries(
      Object.entries(colors).map(([name, rgb]) => [
        name,
        {
          value: new Float32Array([(rgb >> 16) / 255, ((rgb >> 8) & 255) / 255, (rgb & 255) / 255]),
          type: 'vec3<f32>',
        },
      ]),
    );
    this.onDisable();
    this.filter = new Filter({
      glProgram: GlProgram.from({ vertex, fragment, name: 'corner-colors' }),
      resources: { corners: new UniformGroup(uniforms as any) },
      resolution: 'inherit',
    });
    this.node.view.filters = [...(this.node.view.filters ?? []), this.filter];
  }
}
