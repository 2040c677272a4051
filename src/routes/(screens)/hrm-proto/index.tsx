/*
 * Exports what `protoScreen` returns for the name ProtoGalleryScreen as the route.
 */
import { protoScreen } from '@/app/developmentScreens';

export default protoScreen('ProtoGalleryScreen');
