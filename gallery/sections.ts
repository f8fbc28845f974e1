import type { ComponentType } from 'react';

/** The pages of the gallery, each loaded when it is opened. A group of components adds its line here. */
export const sections: Record<string, () => Promise<{ default: ComponentType }>> = {};
