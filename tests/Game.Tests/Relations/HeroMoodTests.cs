/*
 * Puts the hero into a fixed state of health, joy, pride and grief, lets him speak on one occasion
 * after another, and checks that the face he shows fits the words he says. The state is set again
 * before each phrase, the phrase goes through Mood.Say, and the words that come back are looked up
 * in the phrase table to learn their tone. Say has to run before Mood.Face is read, since it may
 * put other words in place of the given ones.
 */
namespace Tovlin.Game.Tests.Relations;

public sealed class HeroMoodTests : IDisposable
{
    private static readonly CharacterEmotionType[] Sad =
        [CharacterEmotionType.Sadness, CharacterEmotionType.Anxiety, CharacterEmotionType.Fear, CharacterEmotionType.Dejection];

    /// <summary>A joke or a sigh about himself suits every face.</summary>
    private static readonly CharacterEmotionType[] AnyMood = [.. Sad, CharacterEmotionType.Embarrassment];

    private readonly WholeGame game = new WholeGame().UntilReady();

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.Dispose();

    /// <summary>In the whole table: nobody complains with a laugh, and nobody tells good news with a long face.</summary>
    [Theory]
    [InlineData(90, 0, 0)]
    [InlineData(50, 0, 0)]
    [InlineData(15, 0, 0)]
    [InlineData(15, 10, 0)]
    [InlineData(1, 10, 0)]
    [InlineData(90, 0, 10)]
    [InlineData(15, 10, 10)]
    public void His_face_goes_with_his_words(float vitals, int daysOfPride, int daysOfGrief)
    {
        var (hero, mood, date) = (game.Context.Services.Character, game.Context.Services.Mood, Data.Cycle.CurrentDate);
        Data.Cycle.Work = false;

        // Others speak in the rows for any occasion, and the exam has a face of its own.
        var occasions = Enum.GetValues<PhraseType>().Except([PhraseType.Custom, PhraseType.JoyHealthScreen])
            .Select(type => (Func<CharacterPhrase?>)(() => hero.GetWords(type)));
        // The line for a collapse belongs to no PhraseType, so it is built by hand, and only for
        // the row with vitals of 1.
        if (vitals <= 1)
            occasions = occasions.Append(() => new() { Type = PhraseType.Custom, Phrase = Text(hero.GetLine("collapse_joy")!) });
        foreach (var occasion in occasions)
        {
            // Twelve rounds for one occasion give different phrases of it a chance to come up.
            for (var times = 0; times < 12; times++)
            {
                Feel();
                // An occasion without words gives null and is passed over.
                if (occasion() is { } phrase)
                    AssertSuits(mood.Say(phrase).Phrase, mood.Face);
            }
        }

        // The values are written first and announced afterwards, by PlayerInfo.Update and the day
        // event, so that listeners see the finished state. With 0 days pride or grief ends on the
        // current date, with 10 it still lasts.
        void Feel()
        {
            (Data.Health.Value.Value, Data.Joy.Value.Value) = (vitals, vitals);
            (Data.Joy.Expenses.Value, Data.Joy.LastChance) = (-5, false);
            (Data.Character.PrideEnds, Data.Character.GriefEnds) = (date.AddDays(daysOfPride), date.AddDays(daysOfGrief));
            Data.Character.Lost = PropertyType.Home;
            game.Context.Services.PlayerInfo.Update();
            game.Context.Events.Cycle.DayObservable.OnNext(date);
        }
    }

    private void AssertSuits(string words, Emotion face)
    {
        // The same text can stand in several rows, so the tones of every matching row are
        // collected.
        var tones = game.Context.StaticData.PhrasesPrototype.List
            .Where(row => row.Phrases.Split(", ").Any(key => Text(key) == words)).Select(row => row.Emotion).ToList();
        // One fitting row is enough. Words found only in a Fear row fail with a happy face, while
        // an Embarrassment row passes with a sad face and a happy one. Words found in no row fail
        // unless the face is neutral.
        Assert.True(
            face == Emotion.Neutral || tones.Exists(tone => face == Emotion.Sad ? AnyMood.Contains(tone) : !Sad.Contains(tone)),
            $"{face}: {words}");
    }
}
