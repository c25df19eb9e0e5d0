/*
 * Checks how often a view redraws while its data and the language change, after a second showing
 * and after its end. The templates and texts are written into an asset folder, from which the game
 * under test loads them. Show creates a WalletView or reuses an open one and takes it through its
 * set-up. WalletView binds the money and the language to a single Redraw, and the tests compare
 * its Drawn count and the label texts.
 */
using System.Collections;
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Core.Views;

/// <summary>A small window from its template to its end, shown as the game shows its windows.</summary>
public sealed class ViewLifeTests : IDisposable
{
    private const string Template = """
        <view component="WalletView" canvas-type="Dialog" view-depth="20" fill="both">
          <column name="Content" anchor="center">
            <label name="Title" text="@wallet.title"/>
            <label name="Sum"/>
            <button name="SpendButton" size="200" text="Spend"/>
          </column>
        </view>
        """;

    private const string Texts = """
        [{"id": "wallet.title", "en": "My money", "de": "Mein Geld"},
         {"id": "wallet.sum", "en": "${0} left", "de": "Noch ${0}"}]
        """;

    private readonly AssetFolder folder = new AssetFolder()
        .With("views/WalletView.xml", Template)
        .With("PrototypesJson/localization_basic.json", Texts);

    private readonly FrameOfGame game;
    private readonly ReactiveProperty<int> money = new(5);

    public ViewLifeTests()
    {
        // The order matters: the component assemblies are registered before a template is created,
        // and the texts are loaded before the language is chosen. The run and the clearing at the
        // end drop the lines logged by this start, so that a test can demand an empty log.
        game = new(assetsFolder: folder.Root);
        game.World.Views.Register(typeof(GameApi).Assembly);
        game.World.Views.Register(typeof(WalletView).Assembly);
        game.Context.StaticData.Localization.Repository.Setup(LocalizationStaticContainer.BasicPath);
        game.Context.Services.Localization.ChangeLanguage("en");
        World.Run(0.5);
        game.Lines.Clear();
    }

    private World World => game.World;

    public void Dispose()
    {
        // The game goes first, because it was started on this folder.
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_view_redraws_once_a_frame_and_never_after_its_end()
    {
        var view = Show();
        World.Run(0.5);
        Assert.Equal("$5 left", view.Sum.Text);
        var drawn = view.Drawn;

        for (var i = 0; i < 10; i++)
            money.Value++;
        World.Run(0.5);
        Assert.Equal("$15 left", view.Sum.Text);
        // Ten changes from 5 to 15 within one frame add a single redraw.
        Assert.Equal(drawn + 1, view.Drawn);

        // This change is still pending when the view is destroyed, and the one to 200 comes
        // afterwards. Neither may redraw.
        money.Value = 100;
        view.Object.Destroy();
        World.Run(0.5);
        money.Value = 200;
        World.Run(0.5);
        Assert.Equal(drawn + 1, view.Drawn);
        Assert.Empty(game.Lines);
    }

    [Fact]
    public void A_view_that_is_shown_twice_reacts_only_once()
    {
        var view = Show();
        World.Run(0.5);
        Show(view);
        World.Run(0.5);
        var drawn = view.Drawn;
        World.Tap("SpendButton");
        World.Run(0.5);
        // One tap takes 5 to 4. If the click handler of the first showing were still bound, the
        // sum would be 3; a doubled reaction would raise Drawn by 2.
        Assert.Equal(4, money.Value);
        Assert.Equal(drawn + 1, view.Drawn);
    }

    [Fact]
    public void A_view_changes_its_texts_with_the_language()
    {
        var view = Show();
        World.Run(0.5);
        var drawn = view.Drawn;
        game.Context.Services.Localization.ChangeLanguage("de");
        World.Run(0.5);
        Assert.Equal("Mein Geld: Noch $5", $"{view.Title.Text}: {view.Sum.Text}");
        Assert.Equal(drawn + 1, view.Drawn);
    }

    /// <summary>Shows the window in the same steps as the view service.</summary>
    private WalletView Show(WalletView? open = null)
    {
        var view = open ?? World.Views.Create("WalletView").Get<WalletView>()!;
        view.OnSetupPrepare();
        view.Construct(game.Api, game.Context);
        World.Routines.Start(view.Setup(new WalletData(money)));
        view.OnSetupDone();
        return view;
    }
}

internal sealed class WalletData(ReactiveProperty<int> money) : ViewData
{
    public readonly ReactiveProperty<int> Money = money;
}

internal sealed class WalletView : TypedViewHub
{
    /// <summary>
    /// These three fields are not assigned in this class; they get their objects from the template
    /// elements of the same names.
    /// </summary>
    public Label Title = null!;
    public Label Sum = null!;
    public Button SpendButton = null!;

    public override ViewType Type { get; } = new("WalletView", false);

    public int Drawn { get; private set; }

    /// <summary>
    /// Valid only after Setup has been given a WalletData, since both the null check and the cast
    /// rely on it.
    /// </summary>
    private ReactiveProperty<int> Money => ((WalletData)ViewData!).Money;

    public override IEnumerator Setup(ViewData data)
    {
        // The base set-up has to finish first, because the bindings below read Money, which needs
        // ViewData.
        yield return base.Setup(data);
        ReBindClick(SpendButton, () => Money.Value--);
        LateFrameBind(Money);
        // Sum is formatted in code, so a change of language has to trigger Redraw as well.
        LateFrameBind(LocalizationService.Instance.CurrentLanguage);
        LateUpdateReaction(Redraw);
    }

    private void Redraw()
    {
        Drawn++;
        // The text holds a literal dollar sign before the placeholder: "${0} left" with 5 gives
        // "$5 left".
        Sum.Text = string.Format(LocalizationUtils.GetLocalizedString("wallet.sum"), Money.Value);
    }
}
