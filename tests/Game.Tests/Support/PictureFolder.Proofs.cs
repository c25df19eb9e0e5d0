namespace Tovlin.Engine.Tests.Pictures;

internal static partial class PictureFolder
{
    /// <summary>
    /// Fails if a window's words don't fit in some language, or if a button looks affordable but isn't. If a translator has chosen a
    /// language, it saves pictures and a list of these words instead.
    /// </summary>
    static partial void Proofread(World world, string name)
    {
        if (LocalizationService.InstanceOrNull?.CurrentLanguage.CurrentValue.Code != Language.English.Code)
            return;
        var misfits = Windows(world).SelectMany(world.Slot<Proofreader>().Read).Select(misfit => $"{misfit} in {name}").ToList();
        if (Proofreader.Chosen is not { } language)
        {
            var odd = Windows(world).SelectMany(window => DearButtons.Oddities(window));
            Findings.AssertNone(misfits.Concat(odd.Select(one => $"{one} in {name}")));
            return;
        }

        var folder = Directory.CreateDirectory(Path.Combine(Build, "pictures", language.Code)).FullName;
        if (misfits.Count > 0)
            File.WriteAllLines(Path.Combine(folder, name + ".txt"), misfits);
        using var translated = Proofreader.Translate(world.Root, language);
        if (IsDrawn)
            world.Renderer.ToPng(Path.Combine(folder, name + ".png"), 0.5f);
    }

    private static IEnumerable<SceneObject> Windows(World world) =>
        world.Root.Find("Layers") is { } layers ? [.. layers.Children.SelectMany(layer => layer.Children)] : [world.Root];
}
