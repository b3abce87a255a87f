/// <reference types="expo/types/metro-require" />
import { Link } from 'expo-router';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage } from '../galleryPage';

/**
 * Metro collects the folder's files when it bundles, so a new page is listed without an edit here.
 * `./drawer.tsx` becomes `drawer`; this index and names with a leading underscore are left out.
 */
const pages = require
  .context('.', false, /\.tsx$/)
  .keys()
  .map((file) => file.slice('./'.length, -'.tsx'.length))
  .filter((name) => name !== 'index' && !name.startsWith('_'));

export default function GalleryIndex() {
  return (
    <GalleryPage>
      {pages.map((name) => (
        <Link key={name} href={`/${name}${window.location.search}`} className="text-right">
          <Text className="text-brand text-title">{name}</Text>
        </Link>
      ))}
    </GalleryPage>
  );
}
