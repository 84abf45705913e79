import { useWindowDimensions, type ViewStyle } from 'react-native';
import { NO_INSETS } from '../look';
import { Side } from './Side';
import { menuWidth, SideNavContext, type Size } from './SideNavContext';
import { getSurface, PADDING_TOP, type SideNavProps } from './sideNavProps';
import { Top } from './Top';

function getSize(props: SideNavProps): Size {
  const { _deviceType, onDesktop = 'medium', onTablet = 'small', onMobile = 'top' } = props;
  if (_deviceType === 'mobile') return onMobile;
  return _deviceType === 'tablet' ? onTablet : onDesktop;
}

/** A panel or a rail ends at the screen's foot. Without an offset it begins under the status bar. */
function useStyle(props: SideNavProps, size: Size): ViewStyle {
  const window = useWindowDimensions();
  const { _screenHeight = window.height, _layoutGuides: { top } = NO_INSETS } = props;
  const offset = (props.enableOffset && props.offset) || 0;
  const marginTop = offset || -top;
  return {
    ...getSurface(props, 'Right'),
    width: menuWidth(size),
    height: _screenHeight - top - marginTop,
    marginTop,
    paddingTop: offset ? PADDING_TOP : top + (size === 'small' ? 20 : PADDING_TOP),
  };
}

/** The side menu, in the size that its screen has chosen for this kind of device. */
export function SideNav(props: SideNavProps) {
  const size = getSize(props);
  const style = useStyle(props, size);
  if (size === 'top') return <Top {...props} />;
  return (
    <SideNavContext.Provider value={{ size, _layoutGuides: props._layoutGuides ?? NO_INSETS }}>
      <Side sections={props} style={style} />
    </SideNavContext.Provider>
  );
}
