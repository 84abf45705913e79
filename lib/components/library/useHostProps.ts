/*
 * Gathers what the host gives a library component on top of its manifest props: user values,
 * fonts, session data and the state of the screen. What depends on the runtime, the library or
 * `auth` is built once in a memo, while activity, sizes and the token are read on each render.
 */
import { useContext, useMemo } from 'react';
import { Platform } from 'react-native';
import { BlurTargetContext, LateActivityContext, useRuntime, useScreen } from '../../context';
import { normalizeFontFamily, defaultBranding } from '../../data/branding';
import type { RuntimeGetters } from '../../data/context';
import { getPayload, unsafeGetToken } from '../../data/protocol/tokens';
import { getUserValue, oauth, setUserValue } from '../../data/services/userValues';
import type { ComponentManifest, LibraryObject } from '../../types';

/** The one library that pays in the user's name, and gets the session for it. */
const PAYMENTS_LIBRARY = '@tovra/stripe-kit';

const PREVIEWER_BAR = 64;

/** The height that the builder's previewer takes of the window, unless it has a frame for the app. */
function getPreviewerBar({ isPreviewer, getApp }: RuntimeGetters): number {
  if (!isPreviewer) return 0;
  const { previewType } = getApp().webSettings ?? {};
  const isFramed = Platform.OS === 'web' && document.getElementById('responsive-preview-frame');
  // In a window 800 high, an unframed 'web' or 'responsive' preview reports 800 - 64 = 736; a
  // framed one, or another preview type, reports 800.
  return (previewType === 'web' || previewType === 'responsive') && !isFramed ? PREVIEWER_BAR : 0;
}

/** What every library component receives besides the props of its manifest. */
export function useHostProps({ attributes }: LibraryObject, { auth }: ComponentManifest) {
  const runtime = useRuntime();
  const { active, topScreen } = useContext(LateActivityContext);
  const { size, deviceType, isResponsive, setScrollEnabled } = useScreen();
  const _blurTarget = useContext(BlurTargetContext);
  const { top, bottom } = runtime.getLayoutGuides();
  const { libraryName, width: _width, height: _height } = attributes;

  // Keeps the functions and `_fonts` identical between renders, so that a component can list them
  // as dependencies without running its effects again.
  const fixed = useMemo(() => {
    const app = runtime.getApp();
    const { branding = defaultBranding } = app;
    return {
      ...(auth && {
        oauth: (token: unknown, clientId: unknown, hostedDomain = null, user = null) => {
          // `config` is spread after the arguments, so its keys win over what the component
          // passed; `mapping` and `user` follow it and stay as given.
          const { config, mapping } = auth;
          return oauth({ token, clientId, hostedDomain, ...config, mapping, user }, runtime);
        },
      }),
      appId: app.id,
      getFlags: runtime.getFlags,
      isPreviewer: runtime.isPreviewer,
      _fonts: {
        body: normalizeFontFamily('@body', branding),
        heading: normalizeFontFamily('@heading', branding),
      },
      // The token is read at each call, so a login after the memo was built still counts.
      _getUserId: () => getPayload(unsafeGetToken(null, app))?.userId,
      _getUserValue: (key: string) => getUserValue(app, runtime.getBaseURL(), libraryName, key),
      _setUserValue: (key: string, value: unknown) =>
        setUserValue(app, runtime.getBaseURL(), libraryName, key, value),
    };
  }, [auth, libraryName, runtime]);

  // Depends on the two values, not on the object that held them, so equal guides keep the same
  // reference.
  const _layoutGuides = useMemo(() => ({ top, bottom }), [top, bottom]);
  return {
    ...fixed,
    authToken: (libraryName === PAYMENTS_LIBRARY && unsafeGetToken(null, runtime.getApp())) || null,
    active,
    topScreen,
    isResponsiveComponent: isResponsive,
    _deviceType: deviceType,
    _width,
    _height,
    _screenWidth: size.width,
    _screenHeight: size.height - getPreviewerBar(runtime),
    _layoutGuides,
    _setScrollEnabled: setScrollEnabled,
    _blurTarget,
  };
}
