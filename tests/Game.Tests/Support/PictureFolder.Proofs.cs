namespace Tovlin.Engine.Tests.Pictures;

internal static partial class PictureFolder
{
    /// <summary>The topmost window must hold its words in every language. A translator gets pictures and a list instead.</summary>
    static partial void Proofread(World world, string name)
    {
        if (LocalizationService.InstanceOrNull?.CurrentLanguage.CurrentValue.Code != Language.English.Code)
            return;
        var misfits = world.Slot<Proofreader>().Read(TopWindow(world.Root) ?? world.Root).Select(misfit => $"{misfit} in {name}");
        if (Proofreader.Chosen is not { } language)
        {
            Findings.AssertNone(misfits);
            return;
        }

        var folder = Directory.CreateDirectory(Path.Combine(Build, "pictures", language.Code)).FullName;
        if (misfits.Any())
            File.WriteAllLines(Path.Combine(folder, name + ".txt"), misfits);
        using var translated = Proofreader.Translate(world.Root, language);
        if (IsDrawn)
            world.Renderer.ToPng(Path.Combine(folder, name + ".png"), 0.5f);
    }

    private static SceneObject? TopWindow(SceneObject thing) =>
        !thing.ActiveSelf || thing.Get<TopBarView>() is not null ? null
        : thing.Get<TypedView>() is not null && TextFit.Labels(thing).Any() ? thing
        : thing.Children.Reverse().Select(TopWindow).FirstOrDefault(window => window is not null);
}
