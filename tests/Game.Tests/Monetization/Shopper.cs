using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Monetization;

/// <summary>What a player does in the shop and in the dialog that asks for the payment.</summary>
internal static class Shopper
{
    /// <summary>Answers the dialog that asks for the payment, and closes the notice that follows.</summary>
    public static void Pay(this WholeGame game, PURCHASE_STATUS how = PURCHASE_STATUS.SUCCESS)
    {
        game.World.WaitFor(() => game.Context.Services.ConfirmDialog.IsViewActive, 2, "the till");
        if (how == PURCHASE_STATUS.FAILED)
        {
            game.World.Tap("ConfirmDialogView/CloseButton");
            game.Answer("OK");
            game.World.Run(0.4, 0.1);
            return;
        }

        game.Answer(how == PURCHASE_STATUS.SUCCESS ? "Buy" : "Pay later");
        game.Answer(how == PURCHASE_STATUS.SUCCESS ? "All right" : "OK");
        game.World.Run(0.4, 0.1);
    }

    public static void Answer(this WholeGame game, string words)
    {
        game.World.WaitFor(() => Find() is not null, 3, $"the answer \"{words}\"");
        game.World.Tap(Find()!.Object);

        UIButton? Find() => game.Seen<ConfirmDialogView>()?.Buttons.Find(button => button.Object.IsActive && button.Label!.Text == words);
    }

    public static T? Seen<T>(this WholeGame game)
        where T : Component => game.World.Registry.FindAll<T>().FirstOrDefault();

    public static NewIapShopWindowView EnterShop(this WholeGame game, IapShopLotType part = IapShopLotType.None)
    {
        game.Api.Ui.ShowShop(part);
        game.World.Run(0.4, 0.1);
        return game.Seen<NewIapShopWindowView>()!;
    }

    /// <summary>Stops the calendar, so that no window opens by itself and no salary comes in.</summary>
    public static WholeGame Quiet(this WholeGame game)
    {
        game.Api.ChangeDaySpan(100_000);
        return game;
    }

    /// <summary>Lets the player buy without pocket money, as developers do, for tests that buy more than it would pay for.</summary>
    public static WholeGame Unlimited(this WholeGame game)
    {
        game.World.Device.IsDevelopment = true;
        return game;
    }

    public static void BeginNewLife(this WholeGame game)
    {
        var lives = game.Context.DynamicData.Death.DeathCount;
        var death = game.Api.Session.Death(Tovlin.Simulation.PlayerInfo.DeathType.Manual);

        // The last rewards of the old life are shown above its farewell, and are claimed first.
        while (game.TapWords(["Claim", "Yes, please", "The next one"]) != "The next one")
            game.World.Run(1, 0.1);
        game.World.WaitFor(() => death.IsCompleted && game.Context.DynamicData.Death.DeathCount > lives, 20, "the next life");
        game.World.Run(3, 0.25);
    }
}
