import type { ComponentType } from './Component';

const byName = new Map<string, ComponentType>();

/** Makes a component class findable by name; the build keeps class names. */
export function registerComponent(...types: ComponentType[]): void {
  for (const type of types) byName.set(type.name, type);
}

export function componentByName(name: string): ComponentType {
  const type = byName.get(name);
  if (!type) throw new Error(`No component is registered as "${name}"`);
  return type;
}
