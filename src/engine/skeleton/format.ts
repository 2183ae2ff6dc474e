/**
 * The Spine JSON format (4.x), as far as it is read and written here. Coordinates have y up, angles are in degrees and
 * turn anticlockwise, colours are rrggbbaa. Everything that is absent has the value that changes nothing.
 */
export interface SkeletonJson {
  /** `name` and `blend` are our own: blend is the seconds in which this figure glides from one animation to the next. */
  skeleton?: { name?: string; blend?: number; spine?: string; width?: number; height?: number };
  bones: BoneJson[];
  slots?: SlotJson[];
  skins?: SkinJson[];
  events?: Record<string, { int?: number; float?: number; string?: string }>;
  animations?: Record<string, AnimationJson>;
}

export type Inherit = 'normal' | 'onlyTranslation' | 'noRotationOrReflection' | 'noScale' | 'noScaleOrReflection';

export interface BoneJson {
  name: string;
  /** Always listed before its children. */
  parent?: string;
  length?: number;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
  inherit?: Inherit;
}

export type Blend = 'normal' | 'additive' | 'multiply' | 'screen';

export interface SlotJson {
  name: string;
  bone: string;
  attachment?: string | null;
  color?: string;
  blend?: Blend;
}

export interface SkinJson {
  name: string;
  /** By slot, then by the name under which the slot asks for it. */
  attachments?: Record<string, Record<string, AttachmentJson>>;
}

export interface RegionJson {
  type?: 'region';
  /** Name of the picture; the attachment's own name without it. */
  path?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width: number;
  height: number;
  color?: string;
}
export interface MeshJson {
  type: 'mesh';
  path?: string;
  uvs: number[];
  triangles: number[];
  /** x, y each; or for each vertex: count of bones, then bone index, x, y, weight of each. */
  vertices: number[];
  hull?: number;
  width?: number;
  height?: number;
  color?: string;
}
export interface BoundingBoxJson {
  type: 'boundingbox';
  vertexCount: number;
  vertices: number[];
}
export type AttachmentJson = RegionJson | MeshJson | BoundingBoxJson;

/** Absent: straight to the next key. Four numbers a value: both control points as time and value. */
export type CurveJson = 'stepped' | number[];

export interface KeyJson {
  time?: number;
  curve?: CurveJson;
}
export type ValueKey = KeyJson & { value?: number };
export type PointKey = KeyJson & { x?: number; y?: number };
export type ColorKey = KeyJson & { color: string };

export interface BoneTimelinesJson {
  rotate?: ValueKey[];
  translate?: PointKey[];
  translatex?: ValueKey[];
  translatey?: ValueKey[];
  scale?: PointKey[];
  scalex?: ValueKey[];
  scaley?: ValueKey[];
  shear?: PointKey[];
  shearx?: ValueKey[];
  sheary?: ValueKey[];
}
export interface SlotTimelinesJson {
  attachment?: { time?: number; name?: string | null }[];
  rgba?: ColorKey[];
  rgb?: ColorKey[];
  alpha?: ValueKey[];
}
export interface AnimationJson {
  bones?: Record<string, BoneTimelinesJson>;
  slots?: Record<string, SlotTimelinesJson>;
  events?: { time?: number; name: string; int?: number; float?: number; string?: string }[];
  drawOrder?: { time?: number; offsets?: { slot: string; offset: number }[] }[];
}
