import { ImagePicker } from '@/components/picking/ImagePicker';
import { Opener } from '../Opener';
import { say } from '../samples';

export default function Picking() {
  return (
    <Opener name="ImagePicker">
      {(isOpen, close) => (
        <ImagePicker
          show={isOpen}
          hide={close}
          title={say('Add a document', 'إضافة مستند')}
          message={say('Up to 5 MB each', 'حتى 5 ميغابايت لكل ملف')}
          actions={[
            say('Camera', 'الكاميرا'),
            say('Gallery', 'الصور'),
            say('File', 'الملفات'),
            say('Cancel', 'إلغاء'),
          ]}
          onChooseImage={() => {}}
          openDialog={() => {}}
        />
      )}
    </Opener>
  );
}
