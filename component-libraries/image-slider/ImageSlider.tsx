/*
 * Lays pictures side by side in a sideways scroll view and puts arrows and an indicator over or
 * below them. The size from useSize sets the page width, and usePager turns scroll offsets into
 * the index of the shown picture. Swipes, arrows, dots and the autoplay timer all go through
 * usePager, so arrows and indicator read the same activeIndex. Each change of page comes back
 * through onChange and runs the scrollAction of the picture that is now shown.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { TextAttributes } from '../../lib/types';
import type { Action, ImageValue, LibraryProps, ListItem, Switch } from '../props';
import { Picture } from '../shared/Picture';
import { TOUCH_SIZE, Touchable } from '../shared/Touchable';
import { useSize } from '../shared/useSize';
import { Arrow, type ArrowLook } from './Arrow';
import { Dots } from './Dots';
import { Numbers } from './Numbers';
import { usePager } from './usePager';

interface SliderImage extends ListItem {
  image?: ImageValue;
  action?: Action | null;
  /**
   * Gets the index of the picture, counted from 0, when that picture becomes the shown one. It
   * does not run for the first picture on the first draw, because usePager starts at page 0 and
   * reports changes alone.
   */
  scrollAction?: Action | null;
}

interface Arrows extends ArrowLook {
  enabled?: Switch;
  leftIcon?: string;
  rightIcon?: string;
}

interface ImageSliderProps extends Partial<
  Pick<LibraryProps, '_fonts' | '_height' | '_width' | 'topScreen'>
> {
  /** Absent until the list has been loaded. */
  images?: SliderImage[];
  dots?: {
    enabled?: Switch;
    /** A counter takes the place of the dots when this is off. */
    showDots?: Switch;
    /**
     * Just the value 'inside' is told apart: it lays the indicator over the picture. Any other
     * value, or none, keeps a strip free below it.
     */
    position?: string;
    activeColor?: string;
    inactiveColor?: string;
    backgroundColor?: string;
    rounding?: number;
    textColor?: string;
    styles?: { bodyFont?: TextAttributes };
  };
  arrows?: Arrows;
  /**
   * The time is in seconds: usePager multiplies it by 1000 for its timer, so 3 waits 3000 ms. A
   * time of 0 counts as no autoplay.
   */
  autoplay?: { enabled?: Switch; autoplayTime?: number };
  /** Where the pictures lead, if all of them lead to the same place. */
  accessibilityLabel?: string;
}

/**
 * Stands in for a missing dots object as a whole and is not merged with a given one. With dots = {
 * enabled: true } the rounding is undefined, not 12, while the position still counts as outside.
 */
const defaultDots = { enabled: true, showDots: true, position: 'outside', rounding: 12 };

/** The height of the strip in which dots or counter stand. */
const INDICATOR = 40;

/** Pictures that fill the box, one at a time. */
export function ImageSlider(props: ImageSliderProps) {
  // The empty default keeps count at 0 while the list loads. The grey loading background tests
  // props.images itself, so a loaded but empty list is not shown as loading.
  const { images = [], dots = defaultDots, arrows = {}, autoplay, accessibilityLabel } = props;
  const { _fonts, _height = 0, _width = 390, topScreen = true } = props;
  const { width, height, measured } = useSize({ width: _width, height: _height });
  const count = images.length;
  // With autoplay off, or on a screen that is not on top, the time is undefined and usePager sets
  // no timer. Autoplay goes from the last picture back to the first, whereas the arrows stop at
  // both ends.
  const { activeIndex, moveTo, scroll } = usePager({
    count,
    pageWidth: width,
    autoplay: autoplay?.enabled && topScreen ? autoplay.autoplayTime : undefined,
    // The promise of the action is dropped, so paging does not wait for it.
    onChange: (page) => void images[page]?.scrollAction?.(page),
  });

  // The indicator is placed at the bottom of the box, so the page must give up that strip or be
  // covered by it. A box 300 high leaves 260 for the picture with dots outside, and all 300 with
  // dots inside or off.
  const pageHeight = height - (dots.enabled && dots.position !== 'inside' ? INDICATOR : 0);
  const { leftIcon = 'chevron-left', rightIcon = 'chevron-right', ...arrow } = arrows;
  // Centres the arrows on the picture rather than on the box: for a page 260 high, the top is 130
  // less half of TOUCH_SIZE.
  const arrowPlace = { top: (pageHeight - TOUCH_SIZE) / 2 };
  // Paging snaps by the width of the scroll view, and usePager computes offsets as index times
  // width, so each picture must be exactly that wide with no gap between them. The measured props
  // belong on the outer box, which is there even when no picture is.
  return (
    <View style={[styles.box, !props.images && styles.loading]} {...measured}>
      {count > 0 && (
        <ScrollView
          {...scroll}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={16}
          style={{ height: pageHeight, flexGrow: 0 }}
        >
          {images.map(({ id, image, action }, index) => (
            <Touchable
              key={id}
              action={action}
              label={accessibilityLabel || `Open picture ${index + 1}`}
            >
              <Picture
                image={image}
                icon="image"
                width={width}
                height={pageHeight}
                label={`Picture ${index + 1}`}
                style={{ width, height: pageHeight }}
              />
            </Touchable>
          ))}
        </ScrollView>
      )}
      {count > 0 && arrows.enabled && (
        <>
          <Arrow
            {...arrow}
            name={leftIcon}
            label="Previous picture"
            onPress={() => moveTo(activeIndex - 1)}
            disabled={activeIndex === 0}
            style={[styles.arrow, arrowPlace, { left: 0 }]}
          />
          <Arrow
            {...arrow}
            name={rightIcon}
            label="Next picture"
            onPress={() => moveTo(activeIndex + 1)}
            disabled={activeIndex === count - 1}
            style={[styles.arrow, arrowPlace, { right: 0 }]}
          />
        </>
      )}
      {count > 0 && dots.enabled && (
        <View style={styles.indicator} pointerEvents="box-none">
          {(dots.showDots ?? true) ? (
            <Dots {...dots} count={count} activeIndex={activeIndex} onChange={moveTo} />
          ) : (
            <Numbers
              {...dots}
              count={count}
              activeIndex={activeIndex}
              bodyFont={dots.styles?.bodyFont ?? { fontFamily: _fonts?.body }}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, height: '100%', overflow: 'hidden' },
  loading: { backgroundColor: '#f2f2f2' },
  arrow: { position: 'absolute' },
  indicator: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: INDICATOR,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
