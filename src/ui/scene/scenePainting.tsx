import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BlurImage, ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { PICTURE_SETTLED_MS, useSceneMotion } from './sceneMotion';

export interface PaintingFrame {
  top: number;
  height: number;
}

const UNDER_HEADER = 12;

/** Where a picture of 2 to 3 stands when what lies at `lift` of its height is to show right under `top`. */
export function paintingFrame(width: number, top: number, lift: number): PaintingFrame {
  const height = width * 1.5;
  return { top: top + UNDER_HEADER - height * lift, height };
}

interface ScenePaintingProps {
  source: ImageId;
  label: string;
  /** 0 to 1: how far it is out of focus. */
  softness?: Readonly<SharedValue<number>>;
  /** Without one the picture fills its parent. */
  frame?: PaintingFrame;
}

/** The picture of a scene. Another one fades in over it. */
export function ScenePainting({ source, label, softness, frame }: ScenePaintingProps) {
  const { pictureIn } = useSceneMotion();
  const [first] = useState(source);
  const [stack, setStack] = useState([source]);
  if (stack.at(-1) !== source) setStack([...stack.filter((earlier) => earlier !== source), source]);
  useEffect(() => {
    if (stack.length < 2) return;
    const timer = setTimeout(() => setStack(stack.slice(-1)), PICTURE_SETTLED_MS);
    return () => clearTimeout(timer);
  }, [stack]);

  const contentPosition = frame ? 'top' : 'bottom';
  const soft = useAnimatedStyle(() => ({ opacity: softness?.get() ?? 0 }));
  return (
    <View className="pointer-events-none absolute inset-0">
      {stack.map((id) => (
        <AnimatedView
          key={id}
          entering={id === first ? undefined : pictureIn}
          style={
            frame ? [styles.framed, { top: frame.top, minHeight: frame.height }] : StyleSheet.absoluteFill
          }
        >
          <BlurImage
            source={id}
            accessibilityLabel={label}
            contentPosition={contentPosition}
            className="size-full"
          />
          {softness && (
            <AnimatedView {...DECORATIVE} style={[StyleSheet.absoluteFill, soft]}>
              <ExpoImage
                source={IMAGE_CATALOG[id].source}
                blurRadius={12}
                contentFit="cover"
                contentPosition={contentPosition}
                className="size-full"
              />
            </AnimatedView>
          )}
        </AnimatedView>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Down to the end of a scene that large text has made taller than the picture.
  framed: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
