/*
 * Opens the promotion, support and feedback windows one after another and saves a picture of each.
 * Nothing is compared, so the test fails only if a step throws, and a person has to judge the
 * pictures.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Analytics;

/// <summary>The windows for other games of the maker, for support and for feedback, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class PromotionPictures
{
    [Fact]
    public void Windows()
    {
        using var game = CrossPromoTests.Promoting(link: "crosspromo=Pellow");
        var ui = game.Api.Ui;
        var supplier = game.Context.DynamicData.CrossPromo.Supplier.Suppliers[0];
        game.World.Save("maker-icon");
        Look("welcome", TovlinViewType.CrossPromoReceiverView, () => ui.ShowCrossPromoReceiverView());
        Look("offer", TovlinViewType.CrossPromoTVDialogView, game.Context.Services.CrossPromoApi.CrossPromoTV);
        // Both pictures use the same supplier, whose game name is changed before the window opens
        // again.
        foreach (var name in new[] { "pellow", "brimwell" })
        {
            supplier.Prototype.GameName = "com.orvanel." + name;
            Look(name, TovlinViewType.CrossPromoSupplierView, () => ui.ShowCrossPromo(supplier));
        }

        foreach (var type in new[] { TovlinViewType.CrossPromoHDDialogView, TovlinViewType.NoConnectionWindowView,
            TovlinViewType.SupportRewardWindowView })
            Look(type.Name, type, () => ui.Show(type));
        Look("feedback", TovlinViewType.FeedbackWindowView, ui.ShowFeedback,
            "More cats, please. And Dot should get a bigger pot for her soup.");
        game.End();

        void Look(string name, ViewType type, Func<Task> open, string typed = "")
        {
            // The task isn't awaited, because the frames that the window needs only come from the
            // Run calls below.
            open().Forget();
            game.World.Run(0.8);
            if (typed.Length > 0)
                game.World.Type(typed);
            game.World.Save($"maker-{name}");
            ui.Hide(type);
            // Gives the closed window time to go, so that it doesn't show in the next picture.
            game.World.Run(1);
        }
    }
}
