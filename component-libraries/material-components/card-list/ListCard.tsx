/*
 * Draws one record as a card: a touchable part with picture and texts, then a row of icons, then
 * the buttons one below the other. Icons and buttons lie outside the touchable part, so they run
 * their own actions and not the card's. The place of the picture decides which of its corners are
 * rounded and whether a gap has to follow it. CardAction translates a record's button settings
 * into those of Button.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, ImageValue, ListItem, Switch } from '../../props';
import { isLight } from '../../shared/colors';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';
import { Touchable } from '../../shared/Touchable';
import { Button } from '../buttons/Button';
import { getFrameStyle, type Frame } from '../shared/getFrameStyle';
import { IconButton } from '../buttons/IconButton';
import { getImageHeight } from '../image-list/Cell';

interface CardText {
  enabled?: Switch;
  text?: string;
  styles?: { text?: TextAttributes };
}

interface CardIcon {
  enabled?: Switch;
  icon?: string;
  iconColor?: string;
  onPress?: Action | null;
}

/**
 * The frame settings are those of the button itself: its colour, border, rounding and shadow.
 */
interface CardButton extends CardText, Frame {
  background?: Switch;
  onPress?: Action | null;
}

/** One record of a card list. */
export interface CardListItem extends ListItem {
  onPress?: Action | null;
  media?: {
    enabled?: Switch;
    image?: ImageValue;
    shape?: string;
    /** "bottom" sets the picture under the texts, anything else over them. */
    position?: string;
  };
  title?: CardText;
  subtitle?: CardText;
  body?: CardText;
  icon1?: CardIcon;
  icon2?: CardIcon;
  button1?: CardButton;
  button2?: CardButton;
}

export interface CardLook extends Frame {
  background?: Switch;
}

/** The free space around a card. */
export const CARD_GAP = 6;

interface ListCardProps {
  item: CardListItem;
  /**
   * The width of the cell, padding included: at 201 the card itself is 189 wide.
   */
  width: number;
  look?: CardLook;
  font?: string;
}

/**
 * The keys must match the text fields of CardListItem, since the card uses one name to look up
 * both the record's text and its base style here.
 */
const texts = {
  title: { fontSize: 15, fontWeight: '600', color: '#212121' },
  subtitle: { fontSize: 13, color: '#6b6b6b' },
  body: { fontSize: 13, color: '#424242' },
};

/** A card with a picture, texts, icons and buttons. */
export const ListCard = memo(function ListCard({ item, width, look = {}, font }: ListCardProps) {
  const { onPress, media, title } = item;
  // Filtering comes first because the lengths below decide on layout: a missing or disabled icon
  // must neither leave a gap nor keep an empty row alive.
  const icons = [item.icon1, item.icon2].filter((icon) => icon?.enabled);
  const buttons = [item.button1, item.button2].filter((button) => button?.enabled);
  const isMediaLast = media?.position === 'bottom';
  const rounding = look.rounding ?? 4;
  // A colour without the background switch is dropped, and the switch without a colour gives
  // white.
  const backgroundColor = look.background ? (look.backgroundColor ?? '#fff') : undefined;
  // The picture ends the card only if neither icons nor buttons follow it. With a single button
  // below, this is false, and the picture gets a gap of 12 under it.
  const isMediaAtEnd = isMediaLast && icons.length + buttons.length === 0;
  // Only corners that meet the card's own are rounded. A picture between texts and buttons meets
  // none, so corners is false, which a style list ignores.
  const corners = isMediaLast
    ? isMediaAtEnd && { borderBottomLeftRadius: rounding, borderBottomRightRadius: rounding }
    : { borderTopLeftRadius: rounding, borderTopRightRadius: rounding };
  return (
    <View style={[styles.cell, { width }]}>
      <View style={[styles.card, getFrameStyle({ ...look, rounding, backgroundColor })]}>
        <Touchable
          action={onPress}
          label={title?.text || 'Card'}
          ripple={null}
          style={[styles.content, isMediaLast && styles.reversed]}
        >
          {media?.enabled && (
            <Picture
              image={media.image}
              icon="person"
              width={width}
              height={getImageHeight(media.shape, width)}
              style={[{ height: getImageHeight(media.shape, width) }, corners]}
            />
          )}
          <View style={styles.texts}>
            {(['title', 'subtitle', 'body'] as const).map((name) => {
              // A text that the record lacks reads as an empty object, so its enabled is undefined
              // and nothing is drawn.
              const { enabled, text, styles: given } = item[name] ?? {};
              // The list's font goes into the base style, next to which getTextStyle gets the
              // record's own attributes.
              const own = { ...texts[name], fontFamily: font };
              return (
                enabled && (
                  <Text
                    key={name}
                    numberOfLines={name === 'body' ? 3 : 1}
                    style={getTextStyle(own, given?.text)}
                  >
                    {text}
                  </Text>
                )
              );
            })}
          </View>
        </Touchable>
        {isMediaLast && !isMediaAtEnd && <View style={styles.gap} />}
        {icons.length > 0 && (
          <View style={styles.icons}>
            {icons.map((icon, index) => (
              <IconButton
                key={index}
                name={icon?.icon}
                color={icon?.iconColor}
                action={icon?.onPress}
                subject={title?.text}
                showsLoading
              />
            ))}
          </View>
        )}
        {buttons.map((button, index) => (
          <View key={index} style={styles.button}>
            <CardAction {...button} subject={title?.text} />
          </View>
        ))}
      </View>
    </View>
  );
});

/**
 * The subject goes into the label alone: a button 'Buy' on a card titled 'Lamp' shows 'Buy' and is
 * announced as 'Buy Lamp', which tells it from the same button on other cards.
 */
function CardAction({ subject = '', ...button }: CardButton & { subject?: string }) {
  // The default colour also feeds the contrast check: #212121 or another dark ground gets a white
  // caption, a light one a caption in #212121. Without a background the button is of type 'text',
  // which ignores the contrast colour and writes in #424242.
  const { text = '', background, border, backgroundColor = '#212121' } = button;
  // These defaults matter only while the border is switched on; otherwise Button gets no border at
  // all.
  const { borderColor = '#424242', borderSize: borderWidth = 1 } = button;
  return (
    <Button
      text={text}
      type={background ? 'contained' : 'text'}
      border={border ? { borderColor, borderWidth } : undefined}
      shadow={button.shadow}
      primaryColor={background ? backgroundColor : '#424242'}
      contrastColor={isLight(backgroundColor) ? '#212121' : '#fff'}
      borderRadius={button.rounding}
      styles={button.styles}
      action={button.onPress}
      accessibilityLabel={`${text} ${subject}`}
    />
  );
}

/**
 * The touchable part grows with a card that a neighbour has made higher. In the reversed order
 * space-between then keeps the texts at the top and the picture at the bottom, with the spare room
 * between them.
 */
const styles = StyleSheet.create({
  cell: { padding: CARD_GAP },
  // All cards of a row are as high as the highest.
  card: { flexGrow: 1 },
  content: { flexGrow: 1 },
  reversed: { flexDirection: 'column-reverse', justifyContent: 'space-between' },
  gap: { height: 12 },
  texts: { gap: 2, padding: 12 },
  icons: { flexDirection: 'row', gap: 24, paddingHorizontal: 16, paddingBottom: 12 },
  button: { paddingHorizontal: 12, paddingBottom: 12 },
});
