export { goProto, goProtoHub } from './protoNavigation';
export { PROTO_BY_SHORT, PROTO_SCREENS } from './protoScreens';
export { ProtoGalleryScreen } from './ProtoGalleryScreen';
export { ProtoScreenHost } from './ProtoScreenHost';
