import { urlConstants } from 'kovan-util/urls';

export const exampleLink = () => `${urlConstants.AGREEMENT_PATH}1.4/vip_import_intro.html`;
export const templateLink = () => `${urlConstants.DATA}/excel/vip-upload-example-4.xls`;
