/** Tells the servers what was looked at, behind the path of the whole introduction. */
export type ActionLog = (labels: string[], more?: object) => void;

/** What every slide is given. */
export interface SlideProps {
  actionLog: ActionLog;
  /** The platform has verified the manager's venue. */
  isVerified: boolean;
}
