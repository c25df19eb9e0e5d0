/*
 * Lays out widgets on a panel in a headless game and saves pictures of them for a look at their
 * drawing. The constructor hides the loading window and creates the sheet that the widgets are
 * placed on. Each test builds or loads its widgets, runs the world for a short fixed time and
 * saves one or two pictures under fixed names. Icon and Picture make the images, and DressCell
 * decorates the cells of the table.
 */
using System.Numerics;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Ui.Widgets;

/// <summary>The widgets that no screen has yet, dressed in the game's pictures.</summary>
[Trait("Category", "Pictures")]
public sealed class SmallWidgetPictures : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();
    private readonly SceneObject sheet;

    public SmallWidgetPictures()
    {
        game.World.Root.Find("LoadingWindowView")!.SetActive(false);
        sheet = Picture("ui/panel", game.Context.DynamicData.UI.WindowCanvas!.Object, Vector2.Zero, new(1040, 1880));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Lines_and_a_table()
    {
        var all = new SceneObject("Lines", sheet).Add<CombinedLineView>();
        var chosen = new SceneObject("Chosen", sheet).Add<LineView>();
        var (root, home, car, star) = (Icon("work", 0, 150), Icon("home", -320, 480), Icon("transport", 320, 480), Icon("star", 0, 800));
        all.UnactiveColor = game.World.Views.Theme.Colors["panel-edge"];
        // The same thickness for both views, so the chosen line differs by its colour and dashes.
        all.LineRenderer.Thickness = chosen.LineRendererList.Thickness = 14;
        all.AddLine(root, home, isSideInput: false, isSideOutput: false);
        all.AddLine(home, star, isSideInput: true, isSideOutput: false);
        all.AddLine(car, star, isSideInput: true, isSideOutput: true);
        all.Clear();
        (chosen.IsSideOutput, chosen.ResolutionMutliplier, chosen.LineRendererList.IsDashed) = (true, 48, true);
        chosen.ActiveColor = game.World.Views.Theme.Colors["green"];
        // Runs from the same root icon to the car, with the settings made above; they come first
        // so that this call can use them.
        chosen.SetupForNodes(EConnectionState.Activated, null, root, car);

        var table = new SceneObject("Table", sheet).Add<TableSectionsCellsScroller>();
        (table.Placement.SizeDelta, table.Placement.AnchoredPosition) = (new(900, 860), new(0, -420));
        table.Object.Add<Mask>();
        // Both anchors lie on the upper edge, (0, 1) and (1, 1), and the pivot is at the top. The
        // content is therefore as wide as the table and grows downwards from its top.
        var content = (table.Object.Add<ScrollView>().Content = new("Content", table.Object)).Placement;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.UnitY, Vector2.One, new(0.5f, 1));
        (table.Delegate, table.Space) = (new Chapters(2, 3, 9) { Dress = DressCell }, 12);
        // Comes after the content, the delegate and the spacing, which the table needs to lay out
        // its cells.
        table.Reload();
        game.World.Run(0.2);
        game.World.Save("widgets-lines-table");
    }

    /// <summary>Each moving widget in the middle of its motion, with a notice and the loading dialog above them.</summary>
    [Fact]
    public void Motions()
    {
        AnimationBase[] motions =
        [
            Icon("gift", -330, -500).Object.Add<ElementFadeInAnimation>(),
            Icon("trophy", -110, -500).Object.Add<ElementScaleAppearAnimation>(),
            Icon("money", 110, -500).Object.Add<ElementPositionAppearAnimation>(),
            Icon("joy", 330, -500).Object.Add<FadeInOut>(),
        ];
        // Kept out of the array because its animation isn't started by hand below; only its radius
        // and speed are set here.
        var floating = Icon("star", -110, -740).Object.Add<ElementLevitationAnimation>();
        (floating.Radius, floating.Speed) = (30, 0.02f);
        // Started together only after all have been created, so one moment in time shows each of
        // them at the same age.
        Array.ForEach(motions, motion => motion.StartRoutine(motion.Animate()));
        game.Api.Ui.Show(TovlinViewType.LoadingDialog).Forget();
        game.Api.LoadStep(3);
        game.Context.DynamicData.Income.LastTransaction = -250;
        game.Api.MainScreen.ShowNextWorkReadyNotification();
        // This time decides what the picture shows: much shorter or longer and the motions would
        // be caught near their start or after their end.
        game.World.Run(0.9);
        game.World.Save("widgets-motions");
    }

    /// <summary>Switches and buttons as in their template, and after each was tapped or switched off.</summary>
    [Fact]
    public void Switches_and_buttons()
    {
        var widgets = game.World.Views.Create("WidgetSheet", sheet);
        widgets.GetInChildren<UICustomSlider>()!.SetValue(3, 10);
        widgets.GetInChildren<ModifierView>()!.UpdateTimerCountdown(5700);
        game.World.Run(0.5);
        // Saved before anything is tapped or switched off, so the two pictures show the same sheet
        // untouched and used.
        game.World.Save("widgets-switches-1");

        // Reaches only the buttons below "Reactions"; other buttons on the sheet stay usable.
        foreach (var button in widgets.Find("Reactions")!.GetAllInChildren<UIButton>())
            button.Interactable = false;
        widgets.GetInChildren<CustomToggleMenu>()!.EnableMenuToggle(2);
        game.World.Tap("Paling");
        game.World.Tap("Switching");
        game.World.Run(0.5);
        game.World.Save("widgets-switches-2");
    }

    /// <summary>
    /// Gives back the placement, which the lines need as their ends; animations are added through
    /// its Object.
    /// </summary>
    private Placement Icon(string name, float x, float y) => Picture($"icons/{name}", sheet, new(x, y), new(150)).Placement;

    private SceneObject Picture(string address, SceneObject parent, Vector2 at, Vector2 size)
    {
        var image = new SceneObject(address, parent).Add<Image>();
        (image.Sprite, image.Placement.AnchoredPosition, image.Placement.SizeDelta) = (game.World.Sprites.Find(address), at, size);
        // Pictures under "ui/" are frames and backgrounds that get stretched, so they are sliced
        // to keep their borders in shape. "ui/panel" at 1040 by 1880 is sliced, while "icons/star"
        // is drawn simply.
        image.Mode = address.StartsWith("ui/", StringComparison.Ordinal) ? ImageMode.Sliced : ImageMode.Simple;
        return image.Object;
    }

    /// <summary>
    /// A heading gets no background, "even" gets the one for gains and any other kind the one for
    /// losses. The picture's size of zero doesn't matter, as Fill stretches it over the cell. The
    /// label is only styled here and gets no text.
    /// </summary>
    private void DressCell(string kind, SceneObject cell)
    {
        if (kind != "heading")
            Picture(kind == "even" ? "ui/notice-gain" : "ui/notice-loss", cell, default, default).Placement.Fill();
        var label = new SceneObject("Text", cell).Add<Label>();
        (label.Style, label.Align) = (game.World.Views.Theme.Texts["notice"], TextAlign.Center);
        label.Placement.Fill();
    }
}
