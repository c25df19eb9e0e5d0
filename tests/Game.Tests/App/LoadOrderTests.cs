using Newtonsoft.Json.Linq;
using R3;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>Checks that it makes no difference in which order the features load, begin a new life and save.</summary>
public sealed class LoadOrderTests : IDisposable
{
    /// <summary>
    /// Each number is a different order: the features are sorted by their usual index XOR this number. Of any three features, each comes
    /// first in one of the orders and last in another.
    /// </summary>
    private static readonly int[] Swaps = [0b1010101, 0b1100110, 0b0110011, 0b1111000, 0b0101101, 0b0011110, 0b1001011];

    /// <summary>Parts of the save that stay empty: their features are switched off, or belong to earlier versions of the game.</summary>
    private static readonly string[] EmptyParts =
        ["MegaBonus", "Education", "Modifier", "Relation", "Version", "Tutorial", "IapOffersNew", "Achievement"];

    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_order_in_which_features_load_makes_no_difference()
    {
        using (var game = new WholeGame(folder).UntilReady())
        {
            game.GetEverything();
            game.GetTheRest();
            var nothing = KnownState.Saved(new());
            var parts = KnownState.Saved(game.Api.PersistentData.Collect()).Properties().Where(part => part.Value is JObject);
            Assert.Equal(EmptyParts, parts.Where(part => JToken.DeepEquals(part.Value, nothing[part.Name])).Select(part => part.Name));
            game.World.Life.Quit();
            game.End();
        }

        var usual = Open(row => row);
        foreach (var swaps in Swaps)
        {
            var state = Open(row => row.Index().OrderBy(hook => hook.Index ^ swaps).Select(hook => hook.Item));
            state.SymmetricExceptWith(usual);
            Findings.AssertNone(state.Order());
        }

        HashSet<string> Open(Func<IEnumerable<Delegate>, IEnumerable<Delegate>> order)
        {
            HashSet<string> state = [];
            using var game = new WholeGame(folder, new(new(2026, 1, 5, 12, 0, 0)));
            var hooks = game.Context.Events.SaveLoad;
            game.Context.Events.Loading.OnLoadStep.Where(step => step == 5).Subscribe(_ =>
            {
                hooks.AfterDataLoaded = Reorder(hooks.AfterDataLoaded!);
                hooks.LoadAfterDeath = Reorder(hooks.LoadAfterDeath!);
                hooks.BeforeDataSave = Reorder(hooks.BeforeDataSave!);
                hooks.BeforeGameStart += () =>
                {
                    state.UnionWith(KnownState.Lines(game.Context));
                    hooks.Load(hooks.LoadAfterDeath, new());
                    game.Api.Ftue.SetDefaultPlayerStats();
                    state.UnionWith(KnownState.Lines(game.Context).Select(line => "next life: " + line));
                };
            });
            game.World.WaitFor(() => state.Count > 0, what: "the start");
            return state;

            Action<PersistentData> Reorder(Action<PersistentData> row) =>
                (Action<PersistentData>)Delegate.Combine([.. order(row.GetInvocationList())])!;
        }
    }
}
