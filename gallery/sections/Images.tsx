import { View } from 'react-native';
import { HomeImages } from '@/base/pictures/homeImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { CustomSvgUri } from '@/components/images/CustomSvgUri';
import { ImagePlaceholder } from '@/components/images/ImagePlaceholder';
import { Sky } from '@/components/images/Sky';
import { Example } from '../Example';
import { samplePhoto, sampleText, sampleSvg } from '../samples';

export default function Images() {
  const box = {
    placeholderImg: ProfileImages.IC_UPLOAD,
    placeholderTxt: sampleText('Front of the ID', 'الوجه الأمامي للهوية'),
  };
  return (
    <>
      <Example name="ImagePlaceholder">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <ImagePlaceholder {...box} />
          <ImagePlaceholder {...box} image={samplePhoto} showDelete />
        </View>
      </Example>
      <Example name="CustomSvgUri">
        <CustomSvgUri uri={sampleSvg} width={78} height={78} />
        <CustomSvgUri uri={sampleSvg} width="100%" height={60} preserveAspectRatio="xMidYMid slice" />
      </Example>
      <Example name="Sky">
        <View style={{ height: 110, overflow: 'hidden' }}>
          <Sky picture={HomeImages.AFTERNOON_LOCATION_BG_IMAGE} height={150} />
        </View>
      </Example>
    </>
  );
}
