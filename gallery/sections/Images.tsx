import { View } from 'react-native';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import { ImagePlaceholder } from '@/components/images/ImagePlaceholder';
import { Sky } from '@/components/images/Sky';
import { HomeImages } from '@/base/pictures/homeImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { photo, say, vector } from '../samples';
import { Specimen } from '../Specimen';

export default function Images() {
  const box = {
    placeholderImg: ProfileImages.IC_UPLOAD,
    placeholderTxt: say('Front of the ID', 'الوجه الأمامي للهوية'),
  };
  return (
    <>
      <Specimen name="ImagePlaceholder">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <ImagePlaceholder {...box} />
          <ImagePlaceholder {...box} image={photo} showDelete />
        </View>
      </Specimen>
      <Specimen name="CustomSvgUri">
        <CustomSvgUri uri={vector} width={78} height={78} />
        <CustomSvgUri uri={vector} width="100%" height={60} preserveAspectRatio="xMidYMid slice" />
      </Specimen>
      <Specimen name="Sky">
        <View style={{ height: 110, overflow: 'hidden' }}>
          <Sky picture={HomeImages.AFTERNOON_LOCATION_BG_IMAGE} height={150} />
        </View>
      </Specimen>
    </>
  );
}
