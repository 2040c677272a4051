import { protoScreen } from '@/app/developmentScreens';
import { useRouteParam } from '@/utils/useRouteParam';

const ProtoScreenHost = protoScreen('ProtoScreenHost');

export default function HrmProtoScreenRoute() {
  return <ProtoScreenHost short={useRouteParam('id')} />;
}
