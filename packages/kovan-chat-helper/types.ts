import type { ReactNode } from 'react';

/** Travels with every message; other clients read it too. */
export interface CustomMessageAttrs {
  /** The kind of a message that is no plain text. */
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
  /** An address, local or not. */
  path: string;
  width?: number;
  height?: number;
  /** Bytes. */
  size?: number;
  filename?: string;
}

export interface VoiceContent {
  path: string;
  /** Whole seconds. */
  duration: number;
}

export interface VideoContent {
  path: string;
  /** A picture of how it begins. */
  thumb?: string;
  width?: number;
  height?: number;
  duration?: number;
}

/** What an input hands to its room: one of them. */
export type Outgoing =
  | { text: string; attrs?: CustomMessageAttrs }
  | { image: PictureContent }
  | { voice: VoiceContent }
  | { video: VideoContent };

/** A message as the screens know it. */
export interface ImMessage {
  /** The service's; empty until it has confirmed the message. */
  id: string;
  /** The conversation's. */
  cid: string;
  /** Tells it from all others, also before the service has given it an id. */
  localId: string;
  /** Milliseconds. */
  createdAt: number;
  /** Of what is on its way or has not arrived. */
  status?: 'send' | 'failed';
  /** The person on whose behalf it was sent. */
  from: string;
  /** Who is signed in here. */
  user: { id: string };
  attrs: CustomMessageAttrs;
  text?: string;
  /** "text", "image", "voice", "video" or a kind of `kinds.ts`; without one nothing is drawn. */
  msgType?: string;
  subType?: string;
  customData?: Record<string, any>;
  image?: PictureContent;
  voice?: VoiceContent;
  video?: VideoContent;
}

/** What the drawn parts of a chat may ask of the room that they are in. */
export interface Room {
  /** Who is signed in, as text. */
  userId: string;
  /** Answers whether the room has taken it. If not, the room has told why. */
  send(message: Outgoing): boolean;
  /** It came while the room was open, not with its history. */
  isNew(message: ImMessage): boolean;
  /** What was written here and not sent. It outlasts the screen. */
  draft?: string;
}

export interface MessageRowProps {
  message: ImMessage;
  room: Room;
  /** The venue's own side. */
  isRight: boolean;
}

export type Renderer = (row: MessageRowProps) => ReactNode;

export type Position = 'left' | 'right' | 'center';

/**
 * Draws messages of the platform's own kinds, by "kind.sub-kind" or kind alone. What stands in `center` has
 * no avatar. Each room brings its own table.
 */
export interface Renderers {
  center?: Record<string, Renderer>;
  side?: Record<string, Renderer>;
}
