using System.Globalization;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>
/// The pictures that texts can contain, by name: those in <c>assets/sprites/text</c>, then the icons. Upper and lower case make no
/// difference.
/// </summary>
public sealed class InlinePictures
{
    private readonly World world;
    private readonly Lazy<Dictionary<string, string>> addresses;

    internal InlinePictures(World world)
    {
        this.world = world;
        addresses = new(FindAddresses);
    }

    /// <summary>The names of the pictures that texts write by number: <c>&lt;sprite=0&gt;</c> and so on.</summary>
    public IList<string> Numbered { get; } = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "dot"];

    /// <summary>Whether the picture is part of a number, such as a digit. These stand close together.</summary>
    internal bool IsLetter(string nameOrNumber) =>
        Numbered.Contains(nameOrNumber) || int.TryParse(nameOrNumber, NumberStyles.None, CultureInfo.InvariantCulture, out _);

    /// <summary>Returns the picture, or a mark in its place if it is missing.</summary>
    internal Sprite Find(string nameOrNumber)
    {
        var name = int.TryParse(nameOrNumber, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number < Numbered.Count
            ? Numbered[number]
            : nameOrNumber;
        return world.Sprites.Get(addresses.Value.GetValueOrDefault(name, $"text/{name}"));
    }

    private Dictionary<string, string> FindAddresses()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var folder in new[] { "icons", "text" })
        {
            var path = Path.Combine(world.Options.AssetsFolder, "sprites", folder);
            if (!Directory.Exists(path))
                continue;
            foreach (var file in Directory.EnumerateFiles(path, "*" + PictureFile.Ending))
                found[Path.GetFileNameWithoutExtension(file)] = $"{folder}/{Path.GetFileNameWithoutExtension(file)}";
        }

        return found;
    }
}
