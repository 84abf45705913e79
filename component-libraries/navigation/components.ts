export { SideNav } from './side-nav/SideNav';
export { TopNav as NavigationBar } from './top-bar/TopNav';
