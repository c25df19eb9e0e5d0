using System.Collections;

namespace Tovlin.Effects;

/// <summary>
/// Fades a text in word by word. The whole text is laid out from the start, so that no line moves. The game doesn't use it.
/// </summary>
public sealed class TextAnimation
{
    /// <param name="feed">Gets the text to show, once a frame.</param>
    /// <param name="characterFadeInSpeed">Letters per second. The first word takes as long as ten letters.</param>
    public IEnumerator AnimateAsync(string fullText, Action<string> feed, float characterFadeInSpeed = 10)
    {
        var words = fullText.Split(' ');
        var (index, shownLength, timer, speed) = (0, 0, 1f, characterFadeInSpeed * 0.1f);
        while (true)
        {
            timer -= (float)Time.Delta * speed;
            if (timer < 0)
            {
                for (var pause = PauseAfter(words[index]); pause > 0; pause -= (float)Time.Delta)
                    yield return null;
                do
                    shownLength += words[index++].Length + 1;
                while (index < words.Length && words[index] is "" or ['<', ..]);
                if (index == words.Length)
                    break;
                timer++;
                speed = characterFadeInSpeed / (words[index].Length + 1);
            }

            feed(fullText[..shownLength] + TwGeneral.HtmlTagAlpha(1 - timer) + words[index]
                + TwGeneral.HtmlTagAlpha(0) + fullText[(shownLength + words[index].Length)..]);
            yield return null;
        }

        feed(fullText);
    }

    private static float PauseAfter(string word) => word switch
    {
        [.., '!'] => 0.6f,
        [.., '.'] => 0.4f,
        [.., ','] => 0.2f,
        [.., ':'] => 0.15f,
        _ => 0,
    };
}
