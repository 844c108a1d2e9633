import { Manager } from '#game/manager/Manager';
import type { OwnedEquipment } from '#game/manager/services';

export const ownedEquipment = (): readonly OwnedEquipment[] => Manager.progress?.ownedEquipment ?? [];
