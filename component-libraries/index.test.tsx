/*
 * Draws each component that the libraries export and checks it from the outside, by text, label
 * and role. The test cases come from the libraries object, while the samples table supplies props
 * and expectations under the component's export name. One test draws the sample, looks for its
 * text and presses its control; the other draws the component with no props at all. All samples
 * share one mocked action, so its calls have to be cleared before each tap is counted.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { libraries } from '.';

/**
 * Resolves to undefined, which code such as IconToggle takes as success, since it looks for a
 * failed mark on the result.
 */
const action = jest.fn().mockResolvedValue(undefined);
const image = { uri: 'https://korve.example/images/coat.png?orient' };
const on = { enabled: true };

interface Sample {
  /**
   * Typed loosely on purpose of the data: samples also hold values outside the declared types,
   * such as an unknown button type or the string 'true' for a switch.
   */
  props: object;
  /** What can be read or heard of it. */
  shows: string;
  /** The control that runs the action, where it has one. */
  tap?: [role: string, name: string];
}

/**
 * Each key must equal the export name of a component. Several samples use input that is changed on
 * its way to the screen: 'mia\nPosts' is expected as 'mia Posts', and 'Soft wool' cut at 4
 * characters as 'Soft...'. The button is shown as SIGN OUT but keeps the spoken name Sign Out,
 * which is why shows and tap can differ.
 */
const samples: Record<string, Sample> = {
  ActionButton: {
    props: { icon: 'border-color', action },
    shows: 'Write',
    tap: ['button', 'Write'],
  },
  AppBar: {
    props: {
      barType: 'translucent',
      title: { text: 'mia\nPosts' },
      rightIcon2: { ...on, icon: 'favorite-border', accessibilityLabel: 'Liked products', action },
    },
    shows: 'mia Posts',
    tap: ['button', 'Liked products'],
  },
  AvatarList: {
    props: {
      imageList: [
        { id: 1, image, avatarClickActions: action, textChild: { ...on, title: 'Tops' } },
      ],
    },
    shows: 'Tops',
    tap: ['button', 'Tops'],
  },
  Button: {
    props: { text: 'Sign Out', type: 'of a later version', upperCase: true, icon: 'add', action },
    shows: 'SIGN OUT',
    tap: ['button', 'Sign Out'],
  },
  CardList: {
    props: {
      items: [
        {
          id: 1,
          onPress: action,
          media: { enabled: 'true', image },
          title: { ...on, text: 'Mia' },
          button1: { ...on, text: 'Follow', onPress: action },
        },
      ],
    },
    shows: 'Mia',
    tap: ['button', 'Follow Mia'],
  },
  ChipList: {
    props: {
      imageList: [
        { id: 1, clickActions: action, text: { title: 'Coat\n120' }, image: { ...on, image } },
      ],
    },
    shows: '120',
    tap: ['button', 'Coat 120'],
  },
  HorizontalImageList: {
    props: {
      imageList: [
        {
          id: 1,
          image,
          clickActions: action,
          imageOverlay: { ...on, textSwitch: true, title: 'New' },
          bottomBarText: { ...on, bbTitle: 'Coats' },
        },
      ],
    },
    shows: 'New',
    tap: ['button', 'Coats'],
  },
  Icon: { props: { iconName: 'clear', onPress: action }, shows: 'Close', tap: ['button', 'Close'] },
  IconToggle: {
    props: { activeIcon: 'bookmark', input: { value: false, onChange: action } },
    shows: 'Save',
    tap: ['switch', 'Save'],
  },
  ImageList: {
    props: {
      items: [
        {
          id: 1,
          image,
          onPress: action,
          title: { ...on, text: 'Coat', backgroundEffect: 'gradient' },
          iconButton: { ...on, icon: 'add-shopping-cart', onPress: action },
        },
      ],
    },
    shows: 'Coat',
    tap: ['button', 'Add to cart Coat'],
  },
  SimpleList: {
    props: {
      items: [
        {
          id: 1,
          onPress: action,
          firstLine: { text: 'Jonas' },
          leftSection: { ...on, type: 'avatar', image },
          rightSection: { ...on, icon: 'remove-circle', onPress: action },
        },
      ],
    },
    shows: 'Jonas',
    tap: ['button', 'Remove Jonas'],
  },
  TabNavigator: {
    props: { tab3: { ...on, icon: 'shopping-cart', label: 'Cart', action } },
    shows: 'Home',
    tap: ['tab', 'Cart'],
  },
  ImageSlider: {
    props: { images: [{ id: 1, image, action }] },
    shows: 'Picture 1 of 1',
    tap: ['button', 'Open picture 1'],
  },
  MarkdownRenderer: { props: { text: 'Terms\n\n7. Conduct' }, shows: '7.' },
  MultiselectDropdown: { props: { itemList: [{ id: 1 }] }, shows: 'Select some items...' },
  NavigationBar: {
    props: { _deviceType: 'desktop', firstMenuItem: { ...on, text: 'Shop', actions: action } },
    shows: 'Shop',
    tap: ['tab', 'Shop'],
  },
  SideNav: {
    props: { menuItem1: { ...on, text: 'Shop', actions: action } },
    shows: 'Shop',
    tap: ['tab', 'Shop'],
  },
  QuenbriskHTMLRenderer: {
    props: { htmlContent: '<p>Fish &amp; chips</p>' },
    shows: 'Fish & chips',
  },
  QuenbriskQrcodeGenerator: { props: { text: 'mia@example.com' }, shows: 'QR code' },
  StarRating: {
    props: { editable: true, ratingEditable: { onChange: action } },
    shows: 'Rating',
    tap: ['radio', '4 of 5 stars'],
  },
  Stripe: { props: {}, shows: 'Card Number' },
  StripeACH: { props: {}, shows: 'Connect bank account' },
  StripeConnect: {
    props: { connected_stripe_account: { value: 'acct_1' } },
    shows: 'Stripe account connected!',
  },
  StripeSubscription: { props: {}, shows: 'Start Subscription' },
  Viewmore: { props: { text: 'Soft wool', numberOfChars: 4 }, shows: 'Soft...' },
  ImageZoom: { props: { image }, shows: 'Picture' },
};

/**
 * Flattens the libraries to pairs of name and component and drops the library's key. Two libraries
 * exporting the same name would therefore be tested with the same sample.
 */
const components = Object.values(libraries).flatMap((library) =>
  Object.entries(library as Record<string, ComponentType>),
);

// Each pair is spread into the two arguments, and %s puts the name into the title of the group.
describe.each(components)('%s', (name, Component) => {
  // Icons and the HTML view load what they need after they are first drawn.
  const draw = async (props: object) => {
    render(<Component {...props} />);
    // An empty async act lets promises that are already pending settle and applies their state
    // updates before the test looks at the screen.
    await act(async () => undefined);
  };

  test('shows its values, and a tap runs one action', async () => {
    // The cast hides a missing entry from the type checker. A newly exported component without a
    // sample fails here, when undefined is taken apart.
    const { props, shows, tap } = samples[name] as Sample;
    await draw(props);
    // The expected words may be drawn as text or exist as a label alone, as with a QR code. Both
    // queries give null when nothing matches but throw on several matches, so the words must be
    // unique within the drawn sample.
    expect(screen.queryByText(shows) ?? screen.queryByLabelText(shows)).toBeOnTheScreen();
    if (!tap) return;
    // Clears the recorded calls but keeps the resolved value, which mockReset would remove as
    // well.
    action.mockClear();
    // The async act also waits for steps that follow the press, such as the awaited ones in
    // IconToggle.
    await act(async () => fireEvent.press(screen.getByRole(tap[0], { name: tap[1] })));
    // Card and button in a sample may carry the same action, so a count of exactly one also shows
    // that a tap on the button did not run the card's action.
    expect(action).toHaveBeenCalledTimes(1);
  });

  // Passes when drawing with empty props throws nothing. The returned promise makes the test wait
  // for updates after the first draw too.
  test('is drawn before any of its values has come', () => draw({}));
});
