/*
 * Leads from a route to a drawn screen. RouteScreen finds the definition and checks that the
 * required records are named; LoadedScreen then builds the getters for this route, loads the data
 * with them and provides them to the objects below. A route that fails on the way ends in an error
 * screen instead.
 */
import { memo, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { RuntimeContext, useRuntime } from '../../context';
import { isRecordId } from '../../data/model/getRecordId';
import type { RuntimeGetters } from '../../data/context';
import type { RouteParams } from '../../data/model/Route';
import { isLeftByUser } from '../../data/slices/formInputs';
import type { ScreenDefinition } from '../../types';
import { ErrorScreen, LogInAgain } from '../navigator/ErrorScreen';
import type { LayerState, StackedRoute } from '../navigator/routeStack';
import { findScreen } from './findScreen';
import { Screen } from './Screen';
import { TypedTexts } from './TypedTexts';
import { useScreenData } from './useScreenData';

/**
 * A key without a record id gives an empty string rather than being dropped, so positions keep
 * matching the keys: two keys of which the second is missing give [id, ''].
 */
const getSubject = (
  { requiredParams, subject = requiredParams }: ScreenDefinition,
  params: RouteParams,
) => (subject ?? []).map((key) => (isRecordId(params[key]) ? params[key] : ''));

/**
 * One shared object, because a new {} at each render would change params and make the memoised
 * subject and runtime anew.
 */
const noParams = {};
const GONE = 'This is no longer available';

/** The app's screen for a route, with the getters that it hands to everything on it. */
export function RouteScreen({ route, ...layer }: LayerState & { route: StackedRoute }) {
  const screen = findScreen(useRuntime().getApp(), route.target);
  if (!screen) return <ErrorScreen message="Screen Missing" />;
  // A screen that requires nothing gives undefined here and passes.
  const lacksRecord = screen.requiredParams?.some((key) => !isRecordId(route.params?.[key]));
  if (lacksRecord) return <ErrorScreen message={GONE} />;
  return <LoadedScreen screen={screen} route={route} {...layer} />;
}

interface LoadedScreenProps extends LayerState {
  screen: ScreenDefinition;
  route: StackedRoute;
}

// The navigator is drawn again when a move ends, which changes nothing on its screens.
const LoadedScreen = memo(function LoadedScreen(props: LoadedScreenProps) {
  const { screen, route, topScreen, awake, version } = props;
  const outer = useRuntime();
  const { params = noParams } = route;
  const subject = useMemo(() => getSubject(screen, params), [params, screen]);
  // The route's getters come after the outer ones and replace them. The object is memoised because
  // it is a context value: a new one would draw its readers again.
  const runtime = useMemo<RuntimeGetters>(
    () => ({
      ...outer,
      getParams: () => params,
      getComponent: () => screen,
      getSubject: () => subject,
    }),
    [outer, params, screen, subject],
  );
  // The runtime is passed by hand, since the provider stands below this component and useRuntime
  // here still gives the outer one.
  const data = useScreenData(screen, runtime, topScreen, version);
  const isLeft = useSelector(isLeftByUser);
  // This goes before the general case: data is also gone for a user who has left, and that user is
  // asked to log in rather than told that the record is missing.
  if (data.gone && isLeft) return <LogInAgain />;
  if (data.gone) {
    return (
      <ErrorScreen message={GONE}>
        <TypedTexts screen={screen} subject={subject} />
      </ErrorScreen>
    );
  }
  return (
    <RuntimeContext.Provider value={runtime}>
      <Screen screen={screen} visit={route.key} topScreen={topScreen} awake={awake} data={data} />
    </RuntimeContext.Provider>
  );
});
