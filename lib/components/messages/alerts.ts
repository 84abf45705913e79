/*
 * Supplies the wording of five alerts in fourteen languages, as plain data with no logic of its
 * own. Each table is typed as Alerts, a Record over the Language union, so the type check rejects
 * a language that is left out, an entry without title or body, and an unknown code.
 * getLocalizedText takes such a table and returns the entry for the device's language, or the
 * English one when the code is not a key: 'nl' gives en. A new language therefore goes into the
 * union and into every table here. The strings are complete as they stand, with no placeholders to
 * fill.
 */
import type { Alerts } from './getLocalizedText';

// Titles and texts of alerts.

export const cameraPermissionsMessages: Alerts = {
  en: {
    title: 'Camera Access Denied',
    body: 'Please change your device settings to allow camera access',
  },
  es: {
    title: 'Acceso a la cámara denegado',
    body: 'Cambie la configuración de su dispositivo para permitir el acceso a la cámara',
  },
  fr: {
    title: 'Accès à la caméra refusé',
    body: "Veuillez modifier les paramètres de votre appareil pour autoriser l'accès à la caméra",
  },
  ja: {
    title: 'カメラアクセスが拒否されました',
    body: 'カメラアクセスを許可するようにデバイス設定を変更してください',
  },
  zh: { title: '相机访问被拒绝', body: '请更改您的设备设置以允许访问相机' },
  ru: {
    title: 'Доступ к камере запрещен',
    body: 'Измените настройки устройства, чтобы разрешить доступ к камере',
  },
  de: {
    title: 'Kamerazugriff verweigert',
    body: 'Bitte ändern Sie Ihre Geräteeinstellungen, um den Kamerazugriff zuzulassen',
  },
  pt: {
    title: 'Acesso à câmera negado',
    body: 'Altere as configurações do dispositivo para permitir o acesso à câmera',
  },
  hi: { title: 'कैमरा एक्सेस अस्वीकृत', body: 'कैमरा एक्सेस की अनुमति देने के लिए कृपया अपनी डिवाइस सेटिंग बदलें' },
  id: {
    title: 'Akses Kamera Ditolak',
    body: 'Harap ubah pengaturan perangkat Anda untuk mengizinkan akses kamera',
  },
  he: { title: 'הגישה למצלמה נדחתה', body: 'אנא שנה את הגדרות המכשיר שלך כדי לאפשר גישה למצלמה' },
  ko: { title: '카메라 액세스 거부됨', body: '카메라 액세스를 허용하려면 기기 설정을 변경하세요.' },
  it: {
    title: 'Accesso alla fotocamera negato',
    body: "Si prega di modificare le impostazioni del dispositivo per consentire l'accesso alla fotocamera",
  },
  ar: {
    title: 'تم رفض الوصول إلى الكاميرا',
    body: 'يرجى تغيير إعدادات جهازك للسماح بالوصول إلى الكاميرا',
  },
};

/**
 * The limit is part of the wording and not a value put in at run time, so a new limit means
 * editing all fourteen bodies. Nine of them write it in digits, while hi, id, he, it and ar spell
 * the number out, so a search for 50 does not find those five. The unit varies as well, from MB to
 * a written-out word. Nothing here can be compared with the size of a file: the check needs a
 * number of its own, which has to agree with these texts.
 */
export const fileTooLargeMessages: Alerts = {
  en: { title: 'File Too Large', body: 'Files must be less than 50MB in size' },
  es: {
    title: 'El archivo es demasiado grande',
    body: 'Los archivos deben tener un tamaño inferior a 50MB',
  },
  fr: {
    title: 'Le fichier est trop grand',
    body: 'Les fichiers doivent avoir une taille inférieure à 50 mégaoctets',
  },
  ja: {
    title: 'ファイルのサイズが大きすぎる',
    body: 'ファイルのサイズが50メガバイト以下であること',
  },
  zh: { title: '文件太大', body: '文件大小必须低于50兆字节' },
  ru: { title: 'Файл слишком большой', body: 'Размер файлов не должен превышать 50 мегабайт' },
  de: { title: 'Die Datei ist zu groß', body: 'Dateien müssen unter 50 Megabyte groß sein' },
  pt: {
    title: 'O arquivo é grande demais',
    body: 'Os arquivos devem ter menos de 50 megabytes de tamanho',
  },
  hi: { title: 'फ़ाइल बहुत बड़ी है', body: 'फ़ाइलें आकार में पचास मेगाबाइट से कम होनी चाहिए' },
  id: { title: 'File terlalu besar', body: 'File harus berukuran kurang dari lima puluh megabita' },
  he: { title: 'הקובץ גדול מדי', body: 'קבצים חייבים להיות פחות מחמישים מגה' },
  ko: { title: '파일이 너무 큽니다', body: '파일은 50MB 미만이어야합니다.' },
  it: {
    title: 'il file è troppo grande',
    body: 'Il file deve essere inferiore a cinquanta megabyte',
  },
  ar: { title: 'الملف كبير جدًا', body: 'يجب أن يكون الملف أقل من خمسين ميغا بايت.' },
};

/**
 * An entry is a fixed string chosen by language alone, so the text cannot name the file. The keys
 * are the current language codes: getUserLanguageCode turns iw into he and in into id before the
 * lookup, so the former codes need no entries, and the Language union would reject them.
 */
export const missingFileMessages: Alerts = {
  en: { title: 'File does not exist', body: 'The file you tried to pick does not exist' },
  es: { title: 'El archivo no existe', body: 'El archivo que intentaste elegir no existe' },
  fr: {
    title: 'Fichier ne existe pas',
    body: "Le fichier que vous avez essayé de sélectionner n'existe pas",
  },
  ja: { title: 'ファイルが存在しません', body: '選択しようとしたファイルが存在しません' },
  zh: { title: '文件不存在', body: '您尝试选择的文件不存在' },
  ru: { title: 'Файл, который вы пытались выбрать, не существует', body: 'Файл не существует' },
  de: {
    title: 'Die Datei existiert nicht',
    body: 'Die Datei, die Sie auswählen möchten, existiert nicht',
  },
  pt: { title: 'Arquivo não existe', body: 'O arquivo que você tentou escolher não existe' },
  hi: { title: 'फ़ाइल मौजूद नहीं है', body: 'आपने जिस फ़ाइल को चुनने का प्रयास किया वह मौजूद नहीं है' },
  id: { title: 'File tidak ada', body: 'File yang Anda coba pilih tidak ada' },
  he: { title: 'הקובץ אינו קיים', body: 'הקובץ שניסית לבחור אינו קיים' },
  ko: { title: '파일이 없습니다', body: '선택하려는 파일이 존재하지 않습니다' },
  it: { title: 'Il file non esiste', body: 'Il file che hai provato a selezionare non esiste' },
  ar: { title: 'الملف غير موجود', body: 'الملف الذي حاولت اختياره غير موجود' },
};

/**
 * Thirteen of the fourteen titles are the same as in errorUploadingImageMessages, and only the
 * Spanish one names what was being uploaded, so a new title usually has to be changed in both
 * tables. The body asks the user to try again, but the table starts nothing itself.
 */
export const errorUploadingFileMessages: Alerts = {
  en: { title: 'Upload Failed', body: 'The file could not be uploaded. Please try again.' },
  es: {
    title: 'Error al subir el archivo',
    body: 'No se ha podido subir el archivo. Inténtalo de nuevo.',
  },
  fr: { title: "Échec de l'envoi", body: "Le fichier n'a pas pu être envoyé. Veuillez réessayer." },
  ja: {
    title: 'アップロードに失敗しました',
    body: 'ファイルをアップロードできませんでした。もう一度お試しください。',
  },
  zh: { title: '上传失败', body: '无法上传文件，请重试。' },
  ru: { title: 'Ошибка загрузки', body: 'Не удалось загрузить файл. Повторите попытку.' },
  de: {
    title: 'Hochladen fehlgeschlagen',
    body: 'Die Datei konnte nicht hochgeladen werden. Bitte versuchen Sie es erneut.',
  },
  pt: { title: 'Falha no envio', body: 'Não foi possível enviar o arquivo. Tente novamente.' },
  hi: { title: 'अपलोड नहीं हो सका', body: 'फ़ाइल अपलोड नहीं हो सकी। कृपया फिर से कोशिश करें।' },
  id: { title: 'Gagal mengunggah', body: 'File tidak dapat diunggah. Silakan coba lagi.' },
  he: { title: 'ההעלאה נכשלה', body: 'לא ניתן היה להעלות את הקובץ. נסה שוב.' },
  ko: { title: '업로드 실패', body: '파일을 업로드할 수 없습니다. 다시 시도하세요.' },
  it: {
    title: 'Caricamento non riuscito',
    body: 'Non è stato possibile caricare il file. Riprova.',
  },
  ar: { title: 'فشل الرفع', body: 'تعذر رفع الملف. يرجى المحاولة مرة أخرى.' },
};

/**
 * These are whole sentences of their own because putting another noun into the file texts would
 * break the grammar: French has envoyé for le fichier but envoyée for l'image, and German goes
 * from Die Datei to Das Bild. Spanish and Portuguese change the article too, from el archivo to la
 * imagen and from o arquivo to a imagem.
 */
export const errorUploadingImageMessages: Alerts = {
  en: { title: 'Upload Failed', body: 'The image could not be uploaded. Please try again.' },
  es: {
    title: 'Error al subir la imagen',
    body: 'No se ha podido subir la imagen. Inténtalo de nuevo.',
  },
  fr: { title: "Échec de l'envoi", body: "L'image n'a pas pu être envoyée. Veuillez réessayer." },
  ja: {
    title: 'アップロードに失敗しました',
    body: '画像をアップロードできませんでした。もう一度お試しください。',
  },
  zh: { title: '上传失败', body: '无法上传图片，请重试。' },
  ru: { title: 'Ошибка загрузки', body: 'Не удалось загрузить изображение. Повторите попытку.' },
  de: {
    title: 'Hochladen fehlgeschlagen',
    body: 'Das Bild konnte nicht hochgeladen werden. Bitte versuchen Sie es erneut.',
  },
  pt: { title: 'Falha no envio', body: 'Não foi possível enviar a imagem. Tente novamente.' },
  hi: { title: 'अपलोड नहीं हो सका', body: 'तस्वीर अपलोड नहीं हो सकी। कृपया फिर से कोशिश करें।' },
  id: { title: 'Gagal mengunggah', body: 'Gambar tidak dapat diunggah. Silakan coba lagi.' },
  he: { title: 'ההעלאה נכשלה', body: 'לא ניתן היה להעלות את התמונה. נסה שוב.' },
  ko: { title: '업로드 실패', body: '이미지를 업로드할 수 없습니다. 다시 시도하세요.' },
  it: {
    title: 'Caricamento non riuscito',
    body: "Non è stato possibile caricare l'immagine. Riprova.",
  },
  ar: { title: 'فشل الرفع', body: 'تعذر رفع الصورة. يرجى المحاولة مرة أخرى.' },
};
