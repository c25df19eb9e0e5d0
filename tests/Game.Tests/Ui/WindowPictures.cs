using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Pictures;
using Tovlin.Engine.Timing;
using Tovlin.Game.Tests.Support;
using Tovlin.Ui;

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
        var home = new SceneObject("Home", layers).Add<Image>();
        home.Sprite = game.World.Sprites.Find("homes/rented-room");
        home.Placement.SizeDelta = new(1481, 1920);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("notice")]
    [InlineData("question")]
    [InlineData("three")]
    [InlineData("long")]
    public void Confirm(string kind)
    {
        var data = kind switch
        {
            "notice" => new ConfirmDialogService.Data("", "Your bicycle has been stolen. Again.").BlueOKButton("OK"),
            "question" => new ConfirmDialogService.Data("Sell the bicycle?", "You would walk to work again. It may rain.").CloseButton().CancelButton("Keep it").GreenOKButton("Sell for $120"),
            "three" => new ConfirmDialogService.Data("Not enough money", "The rent is due and your pockets are full of lint.").CloseButton().CancelButton("Not now").GreenOKButton("To the shop").AdButton("<sprite name=Ads> Watch a video"),
            _ => new ConfirmDialogService.Data("Möchtest du das Fahrrad wirklich verkaufen?", string.Join(' ', Enumerable.Repeat("You would walk to work again. It may rain <sprite name=Money>, and the cat wants breakfast.", 6)))
            { LineSpacing = 10 }.RedOKButton("Fahrrad verkaufen und zu Fuß gehen").GreenOKButton("Lieber doch behalten"),
        };
        game.Context.Services.ConfirmDialog.Show(data).Forget();
        game.World.Run(1);
        game.World.Save($"window-confirm-{kind}");
    }
}
