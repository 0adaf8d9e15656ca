import type { ReactNode } from 'react';

/** Attributes sent with every message. Other clients read them too. */
export interface CustomMessageAttrs {
  /** Type of a message that isn't plain text. */
  type?: string | number;
  status?: string;
  text?: string;
  from_source?: string;
  user_type?: number;
  user_type_name?: string;
  extra_data?: Record<string, any>;
  [more: string]: any;
}

export interface PictureContent {
  /** A local path or a URL. */
  path: string;
  width?: number;
  height?: number;
  /** In bytes. */
  size?: number;
  filename?: string;
}

export interface VoiceContent {
  path: string;
  /** In whole seconds. */
  duration: number;
}

export interface VideoContent {
  path: string;
  /** Thumbnail from the beginning of the video: a local path or a URL. */
  thumb?: string;
  width?: number;
  height?: number;
  duration?: number;
}

/** A message to send, as the input toolbar passes it to the room. It has exactly one type of content. */
export type OutgoingMessage =
  | { text: string; attrs?: CustomMessageAttrs }
  | { image: PictureContent }
  | { voice: VoiceContent }
  | { video: VideoContent };

/** A message in the format that the screens use. */
export interface ImMessage {
  /** Id from the messaging service; empty until it has confirmed the message. */
  id: string;
  /** The conversation's id. */
  cid: string;
  /** Unique id that the message has even before the service confirms it. */
  localId: string;
  /** Timestamp in milliseconds. */
  createdAt: number;
  /** 'send' while the message is being sent, 'failed' if it couldn't be sent, otherwise unset. */
  status?: 'send' | 'failed';
  /** Id of the user who is shown as the sender. */
  from: string;
  /** The signed-in user, not the sender. */
  user: { id: string };
  attrs: CustomMessageAttrs;
  text?: string;
  /** "text", "image", "voice", "video" or a type from `kinds.ts`. Messages without a type aren't shown. */
  msgType?: string;
  subType?: string;
  customData?: Record<string, any>;
  image?: PictureContent;
  voice?: VoiceContent;
  video?: VideoContent;
}

/** The part of a chat room that the message renderers and the input toolbar may use. */
export interface Room {
  /** The signed-in user's id. */
  userId: string;
  /** Returns whether the room accepted the message. If not, the user has already been told why. */
  send(message: OutgoingMessage): boolean;
  /** Whether the message arrived while the room was open, rather than being loaded from its history. */
  isNew(message: ImMessage): boolean;
  /** Text that was typed but not sent. It is kept after the screen closes. */
  draft?: string;
}

export interface MessageRowProps {
  message: ImMessage;
  room: Room;
  /** Whether the message is on the right, because the signed-in user sent it from this app. */
  isRight: boolean;
}

export type Renderer = (row: MessageRowProps) => ReactNode;

export type Position = 'left' | 'right' | 'center';

/**
 * A room's renderers for messages other than text, images, voice and video, such as notices and red packets,
 * keyed by "type.subtype" or just "type". Messages with a renderer in `center` have no avatar.
 */
export interface Renderers {
  center?: Record<string, Renderer>;
  side?: Record<string, Renderer>;
}
