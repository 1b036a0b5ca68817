import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import type { DrawingProps, Shape } from './drawingTypes';

const Line = memo(function Line({ path, fill = 'none', stroke, width }: Shape) {
  return (
    <Path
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
    <Svg width={size ?? '100%'} height={size ?? '100%'} style={styles.drawing}>
      {shapes.map((shape, index) => (
        <Line key={index} {...shape} />
      ))}
    </Svg>
  );
});

const styles = StyleSheet.create({
  drawing: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
});
