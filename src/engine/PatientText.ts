import {
  CanvasTextPipe,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderGroup,
  Text,
} from 'pixi.js';

const pipeName = 'patientText';
/** Time that a frame gives to letters never seen before, and how many texts it takes in any case. */
const MOST_MS = 6;
const FEWEST = 12;
/** Titles and buttons are read first: letters of this size in stage units wait for nobody. */
const LARGE = 34;

/**
 * Letters are drawn when they are first to be seen, which takes a slow phone a millisecond a text. A window that opens
 * with a hundred of them gets them over a few frames and not in one that is ten times too long.
 */
export class PatientText extends Text {
  override renderPipeId = pipeName;
  /** It has been drawn once: from then on it never waits. */
  isKnown = false;
}

class PatientTextPipe extends CanvasTextPipe {
  static override readonly extension = { type: [ExtensionType.WebGLPipes], name: pipeName } as any;
  private count = 0;
  private spent = 0;
  private readonly unfinished = new Set<RenderGroup>();

  constructor(renderer: Renderer) {
    super(renderer);
    renderer.runners.prerender!.add(this);
  }

  /** Told by the renderer before each frame. */
  prerender(): void {
    this.count = this.spent = 0;
    for (const group of this.unfinished) group.structureDidChange = true;
    this.unfinished.clear();
  }

  override validateRenderable(text: PatientText): boolean {
    return text.isKnown && super.validateRenderable(text);
  }

  override addRenderable(text: PatientText, instructions: InstructionSet): void {
    if (text.isKnown) {
      super.addRenderable(text, instructions);
      return;
    }
    const canWait = text.style.fontSize < LARGE;
    if (canWait && this.count >= FEWEST && this.spent >= MOST_MS) {
      this.unfinished.add(text.parentRenderGroup);
      return;
    }
    const began = performance.now();
    super.addRenderable(text, instructions);
    text.isKnown = true;
    this.count++;
    this.spent += performance.now() - began;
  }

  override updateRenderable(text: PatientText): void {
    if (text.isKnown) super.updateRenderable(text);
  }
}

extensions.add(PatientTextPipe);
