/**
 * Screens that others lead to already but that don't exist yet. An entry to one of them looks pale (`lookOf`)
 * and a tap says so. A new screen takes its name out.
 */
export type ComingName = never;

/** Staff are refused these already. The key moves to the screen's line in its route map. */
export const comingKeys: { [Name in ComingName]?: string } = {};
