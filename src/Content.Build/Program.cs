using System.IO.Compression;
using Vantor.Content.Build;

if (args is not [var folder])
{
    Console.Error.WriteLine("Tell the folder that the bundles go to.");
    return 2;
}

Directory.CreateDirectory(folder);
using var blocks = new ZipArchive(File.Create(Path.Combine(folder, "Blocks.zip")), ZipArchiveMode.Create);
foreach (var (name, picture) in BlockPictures.Draw())
{
    using var entry = blocks.CreateEntry(name + ".png", CompressionLevel.NoCompression).Open();
    entry.Write(picture.ToPng());
}
return 0;
