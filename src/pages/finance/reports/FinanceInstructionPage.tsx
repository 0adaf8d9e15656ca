import { SafeView } from 'kovan-component/SafeView';

/** Only its name is kept, for links: the instructions are the web page behind `FinanceHelpButton`. */
export default function FinanceInstructionPage() {
  return <SafeView />;
}
