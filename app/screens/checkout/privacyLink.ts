import { go, type TransitionName } from '../../builder/actions';
import { at, type Part } from '../../builder/parts';
import { centred } from '../../builder/theme';
import { textLink } from '../shared/texts';

/** Stands under every form that asks for an address. */
export const privacyLink = (transition: TransitionName): Part =>
  textLink(
    'privacy',
    at(115, 8, 160, 44),
    'Privacy Policy',
    go('privacyPolicy', transition),
    centred,
  );
