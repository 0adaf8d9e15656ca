/** The equipment of an AI venue. */
export function registerEquipmentStores() {}
