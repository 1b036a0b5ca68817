export interface IconProps { name: string; size?: number; width?: number; height?: number; color?: unknown; replace?: Record<string, string>; wrapSize?: number; style?: unknown }
export const Icon = (_props: IconProps) => null;
