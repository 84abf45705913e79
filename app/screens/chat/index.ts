/*
 * Gathers the screens of the chat folder into a single list.
 */
import { channelChat } from './channelChat';
import { channelPicker } from './channelPicker';
import { chatImageMessage, chatRooms } from './chatRooms';
import { directChat } from './directChat';
import { directChats } from './directChats';
import { editChannel, editMessage } from './editCards';
import { messages } from './messages';
import { messageSearch } from './messageSearch';
import { newChat } from './newChat';
import { notificationDetail, notificationList } from './notifications';
import { promotionModal } from './promotionModal';
import { trials } from './trials';

/**
 * The rooms and the trials are lists themselves and have to be spread; the others are single
 * screens. A new screen of this folder is not part of the list until it is added here.
 */
export const screens = [
  channelChat,
  channelPicker,
  editChannel,
  editMessage,
  messageSearch,
  directChats,
  newChat,
  directChat,
  messages,
  ...chatRooms,
  chatImageMessage,
  notificationList,
  notificationDetail,
  promotionModal,
  ...trials,
];
