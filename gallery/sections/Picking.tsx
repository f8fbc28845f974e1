/*
 * Shows the image picker inside an openable example, which hands its open flag and close callback
 * to the picker as `show` and `hide`. The callbacks for choosing an image and opening a dialog are
 * empty, so nothing on the page reacts to them.
 */
import { ImagePicker } from '@/components/picking/ImagePicker';
import { OpenableExample } from '../OpenableExample';
import { sampleText } from '../samples';

export default function Picking() {
  return (
    <OpenableExample name="ImagePicker">
      {(isOpen, close) => (
        <ImagePicker
          show={isOpen}
          hide={close}
          title={sampleText('Add a document', 'إضافة مستند')}
          message={sampleText('Up to 5 MB each', 'حتى 5 ميغابايت لكل ملف')}
          actions={[
            sampleText('Camera', 'الكاميرا'),
            sampleText('Gallery', 'الصور'),
            sampleText('File', 'الملفات'),
            sampleText('Cancel', 'إلغاء'),
          ]}
          onChooseImage={() => {}}
          openDialog={() => {}}
        />
      )}
    </OpenableExample>
  );
}
