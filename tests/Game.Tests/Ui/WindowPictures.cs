/*
 * Takes pictures of the dialogs and hints of the game. The constructor starts a game with a scene,
 * puts the picture of a home into the window canvas and loads the looks of the buttons, which has
 * to be done before a window opens. Each test then opens its windows through the services of the
 * game, runs the world until they have appeared and saves the frame under a name made from its
 * case. The tests assert nothing themselves, so they fail only if a step throws.
 */
using System.Numerics;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Ui;

/// <summary>The windows of the shell as players see them, over a home.</summary>
[Trait("Category", "Pictures")]
public sealed class WindowPictures : IDisposable
{
    private readonly FrameOfGame game = new FrameOfGame(hasScene: true).InEnglish();

    public WindowPictures()
    {
        var layers = game.Context.DynamicData.UI.WindowCanvas!.Object;
        game.World.Root.Find("LoadingWindowView")?.SetActive(false);
        // The home goes into the canvas of the windows before any of them opens, so they come to
        // lie over it.
        var home = new SceneObject("Home", layers).Add<Image>();
        home.Sprite = game.World.Sprites.Find("homes/rented-room");
        home.Placement.SizeDelta = new(1481, 1920);

        // This step of the start loads the looks of buttons.
        game.Context.Events.Loading.OnLoadStep.OnNext(5);
        game.World.Run(0.5);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("notice")]
    [InlineData("question")]
    [InlineData("three")]
    [InlineData("long")]
    public void Confirm(string kind)
    {
        // The cases differ in what the layout has to hold: no title and one button, two buttons
        // and a cross, three buttons with an icon in the text, and finally long texts with
        // umlauts, icons and wide button labels.
        var data = kind switch
        {
            "notice" => new ConfirmDialogService.Data("", "Your bicycle has been stolen. Again.").BlueOKButton("OK"),
            "question" => new ConfirmDialogService.Data("Sell the bicycle?", "You would walk to work again. It may rain.")
                .CloseButton()
                .CancelButton("Keep it")
                .GreenOKButton("Sell for $120"),
            "three" => new ConfirmDialogService.Data("Not enough money", "The rent is due and your pockets are full of lint.")
                .CloseButton()
                .CancelButton("Not now")
                .GreenOKButton("To the shop")
                .AdButton("<sprite name=Ads> Watch a video"),
            _ => new ConfirmDialogService.Data("Möchtest du das Fahrrad wirklich verkaufen?", string.Join(
                ' ', Enumerable.Repeat("You would walk to work again. It may rain <sprite name=Money>, and the cat wants breakfast.", 6)))
            { LineSpacing = 10 }.RedOKButton("Fahrrad verkaufen und zu Fuß gehen").GreenOKButton("Lieber doch behalten"),
        };
        // The task is not awaited, because the world moves only while Run is called on the next
        // line.
        game.Context.Services.ConfirmDialog.Show(data).Forget();
        game.World.Run(1);
        game.World.Save($"window-confirm-{kind}");
    }

    /// <summary>
    /// Shows the tooltip, the warning and the finger in one picture. The mirrored case has its
    /// target on the right, a short text and no button action, the other one has its target on the
    /// left and long texts.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hints(bool isMirrored)
    {
        var layer = game.Context.DynamicData.UI.WindowCanvas!.Object;
        var button = new SceneObject("Target", layer);
        button.Add<Panel>().Look = game.World.Views.Theme.Panels["tile"];
        button.Placement.AnchoredPosition = new(isMirrored ? 430 : -300, -200);
        game.Api.Ui.ShowTooltip(new()
        {
            Target = button.Placement,
            Mirrored = isMirrored,
            Text = isMirrored ? "Locked" : "The door is locked. Somebody who owns a business has the key.",
            OnButtonClick = isMirrored ? null : () => { },
            LocalPosition = new(0, 60, 0),
        });
        game.Context.DynamicData.UI.WarningText!.Placement.AnchoredPosition += new Vector2(0, 300);
        game.Api.Ui.ShowWarningText(
            isMirrored ? "Not enough money" : "Das Geld reicht dafür noch lange nicht, such dir erst eine Arbeit", 3);
        game.Api.Ui.ShowFingerRaw(button.Placement, 0.6f);
        // The two cases are caught at different moments, so their pictures also differ in how far
        // the animations have got.
        game.World.Run(isMirrored ? 1 : 0.6);
        game.World.Save($"window-hints-{(isMirrored ? "right" : "left")}");
    }

    [Fact]
    public void Warning()
    {
        game.Api.Ui.Show(
            TovlinViewType.WarningDialog, new WarningDialogView.WarningDialogData("No breakfast today", "The cat has eaten the flyers.")
            {
                OnCancelAction = () => { },
                CloseButton = true,
                SetArt = art => art.Sprite = game.World.Sprites.Find("icons/warning"),
            }).Forget();
        game.World.Run(1);
        game.World.Save("window-warning");
    }
}
