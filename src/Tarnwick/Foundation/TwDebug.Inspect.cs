/*
 * Draws a developer page of small tools, such as a probability calculator, a random seed test and
 * JSON pages. Draw writes an entry for each tool and the contents of the one that is entered,
 * which enterExitContext keeps track of. The page comes from a slot of the current world; the rows
 * of the calculator reach it the same way to read their percentages. The JSON test parses its text
 * into an object, whose fields can then be edited and serialized.
 */
using Newtonsoft.Json;
using Tarnwick.Inspector.Json;

namespace Tarnwick.Foundation;

// The debug page, with small tools that work without a running life.
public static partial class TwDebug
{
    public static void Inspect() => World.Current.Slot<DebugPage>().Draw();

    [Serializable]
    public struct Probability : ITAVI_ListInspect, IGotReadOnlyName
    {
        public string? name;
        public double Chances;

        public readonly string? GetReadOnlyName() => name;

        public void InspectInList(ref int edited, int index)
        {
            tavi.Edit(ref name, 140);
            tavi.Edit(ref Chances, 70);
            // The row finds its result by its own index, so Percentages must keep the order of the
            // list. An entry added during this draw has no result yet and shows 0%.
            TwGeneral.F("= {0}%", World.Current.Slot<DebugPage>().Percentages.ElementAtOrDefault(index)).TaviLabel().Write();
        }
    }

    private sealed class DebugPage
    {
        private readonly tavi.EnterExitContext enterExitContext = new("utlsDbCtx");
        private readonly ICfgObjectExplorer iCfgExplorer = new();
        private readonly EncodedJsonInspector jsonInspector = new();
        private readonly JsonTest jsonTest = new();
        private readonly List<Probability> probabilities = [];
        private int _testSeed = 42;

        public List<int> Percentages { get; private set; } = [];

        public void Draw()
        {
            using var context = enterExitContext.StartContext();
            var routines = TwAsync.DefaultCoroutineManager;
            "Probability Calculator".TaviLabel().IsEntered().Nl().If_Entered(DrawProbabilities);
            "Random Seed Test".TaviLabel().IsEntered().Nl().If_Entered(DrawSeedTest);
            "Json Inspector".TaviLabel().Enter_Inspect(jsonInspector).Nl();
            "ICfg Inspector".TaviLabel().IsEntered().Nl().If_Entered(() => iCfgExplorer.Inspect(null));
            TwGeneral.F("Managed Coroutines [{0}]", routines.GetActiveCoroutinesCount()).TaviLabel().Enter_Inspect(routines).Nl();
            "Gui Styles".TaviLabel().IsEntered().Nl().If_Entered(() => tavi.Styles.Inspect());
            "Json Parcing".TaviLabel().Enter_Inspect(jsonTest).Nl();
            // The release switch belongs to the list of tools and is left out while one of them is
            // entered.
            if (enterExitContext.IsAnyEntered)
                return;
            // The toggle changes this copy, and the setting is written only when the toggle
            // reports a change.
            var isRelease = IsRelease;
            if ("Release".TaviLabel().ToggleIcon(ref isRelease).Nl())
                IsRelease = isRelease;
        }

        private void DrawProbabilities()
        {
            // Calculated before the rows are drawn, as they read it. A chance edited below
            // therefore shows its new percentage in the next draw.
            Percentages = TwMath.NormalizeToPercentage(probabilities, entry => entry.Chances, 0.1f);
            "Probabilities".TaviLabel().Edit_List(probabilities);
        }

        /// <summary>
        /// Draws two lists of random numbers with the same seed, which must be equal. They don't use up random numbers of the game.
        /// </summary>
        private void DrawSeedTest()
        {
            "Seed".TaviLabel(50).Edit(ref _testSeed).Nl();
            foreach (var format in new[] { "Value {0}: {1}", "B Value {0}: {1}" })
            {
                // Created anew for each list. A single one for both would continue its sequence,
                // and the second list would show the fifth to eighth numbers instead of repeating
                // the first four.
                var chance = new Chance(_testSeed);
                for (var i = 0; i < 4; i++)
                    TwGeneral.F(format, i, (float)chance.NextDouble() * 100).TaviLabel().Nl();
            }
        }
    }

    private sealed class JsonTest : ITAVI
    {
        private readonly JsonTestClass _testParcedClass = new();
        private string? _parsedJson;
        private string? _failure;
        private string _testJson = """{ "Name": "Tovlin", "Age": 18, "Logic": { "Type": "A", "Data": "{ \"Text\": \"Hello\" }" } }""";

        public void Inspect()
        {
            "Test Json".TaviLabel().EditBig(ref _testJson).Nl();
            // _parsedJson starts as null, so the first draw reads the sample text too.
            if (_parsedJson != _testJson)
                Parse();
            if (_failure is not null)
            {
                _failure.TaviLabel().WriteWarning();
                return;
            }

            _testParcedClass.Inspect();
            "Serialize".TaviLabel().Click(() => Log.Info(JsonConvert.SerializeObject(_testParcedClass))).Nl();
        }

        /// <summary>Reads the text into the object. Called only for a new text, as it would otherwise undo changes in the fields.</summary>
        private void Parse()
        {
            (_parsedJson, _failure) = (_testJson, null);
            // The text is already marked as parsed at this point. Faulty text is therefore tried
            // once and its message kept, rather than failing again in each draw until it is
            // edited.
            try
            {
                // Fills the existing object, so members that the text doesn't mention keep their
                // values, including those edited in the fields.
                JsonConvert.PopulateObject(_testJson, _testParcedClass);
            }
            catch (JsonException e)
            {
                _failure = e.Message;
            }
        }
    }

    internal sealed class JsonTestClass
    {
        public string Name = "";
        public int Age;
        public Holder? Logic = new();

        public void Inspect()
        {
            "Name".TaviLabel(60).Edit(ref Name).Nl();
            "Age".TaviLabel(60).Edit(ref Age).Nl();
            Logic.Nested_Inspect();
        }

        public class Base : ITAVI
        {
            public string Text = "";

            public void Inspect() => "Text".TaviLabel(60).Edit(ref Text).Nl();
        }

        public sealed class A : Base;

        public sealed class B : Base;

        /// <summary>
        /// In the sample text, Logic has a Type of "A" and its Data is JSON inside a string.
        /// Renaming the class A therefore calls for a look at that text.
        /// </summary>
        public sealed class Holder : TypedInstance.JsonSerializable<Base>;
    }
}
