/*
 * Builds a game on a temporary asset folder with a small scene and small templates, and supplies
 * the views and services that go with them. Tests reach the game through TestWindows, show its
 * Page and Dialog, and add templates of their own with Add. Delegates and settable types let a
 * test steer what a service does while it is shown, and Answers and Releases tell what happened to
 * the dialog. OldPage does the same job on another base class, with hooks that fail.
 */
namespace Tovlin.Game.Tests.Ui;

/// <summary>A game with the layers of its scene and two small windows: a page and a dialog.</summary>
internal sealed class TestWindows : IDisposable
{
    private const string Scene = """
        <scene>
          <node component="CanvasesComponent" fill="both">
            <node name="Windows" fill="both"/>
            <node name="Dialogs" fill="both"/>
            <node name="TopBarContainer"/>
            <node name="OverTopBar" fill="both"/>
            <node name="Tutorials"/>
            <node name="IDFA"/>
          </node>
        </scene>
        """;

    /// <summary>
    /// The name of the view class replaces {0}. The button names match the fields YesButton and
    /// CloseButton of both views.
    /// </summary>
    private const string Template = """
        <view component="{0}" fill="both">
          <tap-area name="BgImage" fill="both"/>
          <column name="Content" anchor="center">
            <button name="YesButton" size="200"/>
            <button name="CloseButton" size="200"/>
          </column>
        </view>
        """;

    /// <summary>
    /// Being a field initializer, this writes the files before the constructor starts the game on
    /// them. TornView lacks the button its class has a field for, and NoView names no component at
    /// all.
    /// </summary>
    private readonly AssetFolder folder = new AssetFolder()
        .With("scene.xml", Scene)
        .With("views/TestPageView.xml", Template.Replace("{0}", "TestPageView"))
        .With("views/TestDialogView.xml", Template.Replace("{0}", "TestDialogView"))
        .With("views/TornView.xml", """<view component="TornView"/>""")
        .With("views/NoView.xml", "<view/>");

    public TestWindows()
    {
        Game = new(assetsFolder: folder.Root, hasScene: true);
        Page = new(Game.Context, Game.Api, Game.Api.Ui);
        Dialog = new(Game.Context, Game.Api, Game.Api.Ui);
        // Drops the lines from the start, so a test finds only those it caused itself.
        Game.Lines.Clear();
    }

    public FrameOfGame Game { get; }

    public World World => Game.World;

    public UiService Ui => Game.Api.Ui;

    public UIDynamicData Data => Game.Context.DynamicData.UI;

    public TestPage Page { get; }

    public TestDialog Dialog { get; }

    public TestWindows Add(string view, string template)
    {
        folder.With($"views/{view}.xml", template);
        return this;
    }

    /// <summary>
    /// The game goes first, since the folder holds its assets.
    /// </summary>
    public void Dispose()
    {
        Game.Dispose();
        folder.Dispose();
    }
}

internal sealed class TestPageView : BaseScreenWindowView
{
    public Button YesButton = null!;
    public Button CloseButton = null!;

    public override ViewType Type { get; } = TestPage.Kind;
}

internal sealed class TestDialogView : BaseDialogView
{
    public Button YesButton = null!;
    public Button CloseButton = null!;

    public override ViewType Type { get; } = TestDialog.Kind;
}

/// <summary>A view with a field for a button that its template doesn't have.</summary>
internal sealed class TornView : BaseDialogView
{
    public Button CloseButton = null!;

    public override ViewType Type { get; } = new("TornView", false);
}

internal sealed class TestPage(Context context, GameApi api, UiService ui) : BaseScreenService2(context, api, ui)
{
    public static readonly ViewType Kind = new("TestPageView", false);

    /// <summary>
    /// Called on each fill, so a test can assign a task that waits or fails; the default has
    /// completed already.
    /// </summary>
    public Func<Task> Fill { get; set; } = () => Task.CompletedTask;

    public ViewType Shown { get; set; } = Kind;

    public override ViewType ViewType => Shown;

    protected override Task DoFill(BaseScreenWindowView view) => Fill();
}

/// <summary>A dialog that asks a question, and records the answer when it has closed.</summary>
internal sealed class TestDialog(Context context, GameApi api, UiService ui) : BaseDialogService<TestDialogView>(context, api, ui)
{
    public static readonly ViewType Kind = new("TestDialogView", false);

    private bool isYes;

    public List<bool> Answers { get; } = [];

    public int Releases { get; private set; }

    public Action Release { get; set; } = () => { };

    public override ViewType ViewType => Kind;

    public async Task Ask()
    {
        // The same dialog can ask repeatedly, so an earlier yes must not count again. Yes followed
        // by a plain close gives the answers true, false.
        isYes = false;
        await ShowAndWait();
        Answers.Add(isYes);
    }

    protected override Task DoFill(TestDialogView view)
    {
        view.YesButton.Clicked += () =>
        {
            // Set before Hide, because Ask reads it as soon as the wait for the dialog ends.
            isYes = true;
            Hide();
        };
        return Task.CompletedTask;
    }

    protected override void DoRelease()
    {
        // Counted first, so a Release that throws is counted too.
        Releases++;
        Release();
    }
}

internal sealed class OldPage(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    public ViewType Shown { get; set; } = TestPage.Kind;

    public override ViewType ViewType => Shown;

    /// <summary>
    /// Throws during the call itself instead of returning a failed task.
    /// </summary>
    protected override Task OnBeforeAppear(TypedView view, ViewData viewData) =>
        throw new InvalidOperationException("nothing to fill it with");

    protected override void OnBeforeHide() => throw new InvalidOperationException("nothing to let go of");
}
