// Draws shapes, the first one lowest. Made for drawings that change while one looks at them.
import { type CSSProperties, memo } from 'react';

import type { DrawingProps, Shape } from './drawingTypes';

const Line = memo(function Line({ path, fill = 'none', stroke, width }: Shape) {
  return (
    <path
      d={path}
      fill={fill}
      stroke={stroke}
      strokeWidth={width}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
});

export const Drawing = memo(function Drawing({ shapes, size }: DrawingProps) {
  return (
    <svg width={size ?? '100%'} height={size ?? '100%'} style={styles.drawing}>
      {shapes.map((shape, index) => (
        <Line key={index} {...shape} />
      ))}
    </svg>
  );
});

const styles: Record<string, CSSProperties> = {
  drawing: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
};
