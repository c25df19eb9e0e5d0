/*
 * Updates the built folder from the assets; without two arguments, returns 2.
 */
using Tovlin.Tools;

if (args is not [var source, var target])
{
    Console.Error.WriteLine("usage: PictureBuilder <assets folder> <built folder>");
    return 2;
}

new AssetTree(Path.GetFullPath(source), Path.GetFullPath(target)).Build();
return 0;
