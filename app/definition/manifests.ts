import type { AppDefinition } from '../../lib/types';
import { controlManifests } from './controlManifests';
import { listManifests } from './listManifests';
import { child, perItem, props, text } from './manifestParts';
import { navigationManifests } from './navigationManifests';
import { paymentManifests } from './paymentManifests';

/** The props of every library component that screens can place, by library and component. */
export const libraryComponentManifests: AppDefinition['libraryComponentManifests'] = {
  '@rodiruzer/ivazuzoz-urevarared': { ...controlManifests, ...listManifests },
  '@tovra/navigation': navigationManifests,
  '@velmarapp/stripe-component': paymentManifests,
  'image-slider': {
    ImageSlider: {
      displayName: 'Image Slider',
      resizeY: true,
      props: [
        ...props({ images: 'list', accessibilityLabel: 'text' }),
        ...perItem('images', props({ image: 'image', action: 'action', scrollAction: 'action' })),
      ],
      childComponents: [
        child('dots', {
          enabled: 'boolean',
          showDots: 'boolean',
          position: 'text',
          activeColor: 'color',
          inactiveColor: 'color',
          backgroundColor: 'color',
          rounding: 'number',
          textColor: 'color',
          bodyFont: text(12, '500'),
        }),
        child('arrows', {
          enabled: 'boolean',
          leftIcon: 'icon',
          rightIcon: 'icon',
          iconColor: 'color',
          iconSize: 'number',
          enableBackground: 'boolean',
          backgroundColor: 'color',
          backgroundRounding: 'number',
          enableBorder: 'boolean',
          borderSize: 'number',
          borderColor: 'color',
        }),
        child('autoplay', { enabled: 'boolean', autoplayTime: 'number' }),
      ],
    },
  },
  markdownLib: {
    MarkdownRenderer: { displayName: 'Markdown', props: props({ text: 'text' }) },
  },
  'multiselect-dropdown': {
    MultiselectDropdown: {
      displayName: 'Multiselect Dropdown',
      props: [
        ...props({ itemList: 'list', stringOverrides: 'object' }),
        ...perItem('itemList', props({ itemLabel: 'text' })),
      ],
    },
  },
  'quenbrisk-html-renderer': {
    QuenbriskHTMLRenderer: {
      displayName: 'HTML View',
      resizeY: true,
      props: props({
        htmlContent: 'text',
        fontSize: 'number',
        fontColor: 'color',
        ignoreTags: 'text',
        scrollingView: 'boolean',
      }),
    },
  },
  'quenbrisk-qrcode-generator': {
    QuenbriskQrcodeGenerator: {
      displayName: 'QR Code',
      props: props({
        text: 'text',
        fontcolor: 'color',
        bgcolor: 'color',
        logo: 'image',
        logosize: 'number',
      }),
    },
  },
  'star-rating': {
    StarRating: {
      displayName: 'Star Rating',
      props: props({
        rating: 'number',
        ratingEditable: { type: 'number', role: 'formValue' },
        numberOfStars: 'number',
        starSize: 'number',
        iconType: 'text',
        setIcon: 'icon',
        unsetIcon: 'icon',
        activeColor: 'color',
        inactiveColor: 'color',
        editable: 'boolean',
      }),
    },
  },
  viewmorelib: {
    Viewmore: {
      displayName: 'View More',
      props: props({
        text: text(16, '400', { color: '@text' }),
        numberOfChars: 'number',
        viewMoreText: text(16, '500', { color: '@text', textAlignment: 'right' }),
        viewLessText: text(16, '500', { color: '@text', textAlignment: 'right' }),
      }),
    },
  },
  zoomableimagelib: {
    ImageZoom: {
      displayName: 'Zoomable Image',
      resizeY: true,
      props: props({
        image: 'image',
        maxZoom: 'number',
        resizeMode: 'text',
        longPress: 'object',
        backgroundColor: 'color',
      }),
    },
  },
};
