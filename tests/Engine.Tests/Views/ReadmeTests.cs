/*
 * Opens the XML example of the README in a small world and uses it like the game would. The
 * example must match the end of the real template, and then runs with the real theme and dialog
 * frame copied into a Stage. Stage registers this assembly, which lets the template find
 * OfflineIncomeDialogView.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Views;

#pragma warning disable CS8618 // The template fills these fields.

public class OfflineIncomeDialogView : Behaviour
{
    public Label Title;
    public Label Info;
    public Label OfflineIncome;
    public Button ClaimButton;
    public Button AdButton;
    public Button CloseButton;
}

#pragma warning restore CS8618

/// <summary>Checks that the example in the README of the views works.</summary>
public class ReadmeTests
{
    [Fact]
    public void The_example_in_the_README_is_a_window_of_the_game_and_works()
    {
        var assets = new WorldOptions().AssetsFolder;
        var page = File.ReadAllText(Path.Combine(assets, "views", "README.md"));
        // The example is the first xml block of the page; without one the index throws and the
        // test fails.
        var example = page.Split("```xml")[1].Split("```")[0];
        // Only the end is compared, so the real file may have more before the example.
        Assert.EndsWith(example.Trim(), File.ReadAllText(Path.Combine(assets, "views", "money", "OfflineIncomeDialogView.xml")).Trim());

        using var stage = new Stage();
        // Stage makes only the views folder, and Write creates none.
        Directory.CreateDirectory(stage.PathOf("views/parts"));
        stage.Write("theme.json", File.ReadAllText(Path.Combine(assets, "theme.json")));
        stage.Write("views/parts/DialogFrame.xml", File.ReadAllText(Path.Combine(assets, "views", "parts", "DialogFrame.xml")));
        var dialog = stage.Open(example).Get<OfflineIncomeDialogView>()!;

        Assert.Equal("ui.offline.income.title", dialog.Title.Text);
        Assert.Equal("", dialog.Info.Text);
        Assert.Equal("CloseButton", dialog.CloseButton.Object.Name);
        // Pictures are not copied, so messages about them are the only ones allowed.
        Assert.All(stage.Heard, line => Assert.Contains("picture", line));

        var pressed = "";
        dialog.ClaimButton.Clicked += () => pressed += "claim ";
        dialog.CloseButton.Clicked += () => pressed += "close ";
        stage.World.Tap("ClaimButton");
        stage.World.Tap("CloseButton");
        // The exact string shows that each tap reached its own button once.
        Assert.Equal("claim close ", pressed);
    }
}
