/*
 * Turns the text of a score into a Score whose notes have their times in seconds. Read passes the
 * lines in order to a fresh reader, and ReadLine decides by the first word whether a line defines
 * a part, begins a voice, plays notes or sets a value. Settings belong to the score until the
 * first voice begins and to the latest voice afterwards, so tempo and bar are final before a note
 * is placed. Play moves a cursor through the beats of its voice and gets the times from Pulse.
 * Finish needs all the notes: it slows the end, damps clashing notes and sets the length.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Tovlin.Engine.Audio.Synthesis;

/// <summary>Reads scores; their format is described in "assets/sounds/README.md".</summary>
internal sealed class ScoreReader
{
    private readonly Score score = new();
    private readonly Pulse pulse = new();
    private readonly Dictionary<string, Instrument> voices = [];
    /// <summary>
    /// The beat at which the next line of each voice begins, 0 at first. Voices advance
    /// independently, so lines written below each other can sound together.
    /// </summary>
    private readonly Dictionary<string, double> cursors = [];
    /// <summary>
    /// The strength a voice has set with a word such as "!0.7". Unlike a duration, it stays in
    /// force on the voice's later lines.
    /// </summary>
    private readonly Dictionary<string, float> dynamics = [];
    /// <summary>
    /// Parts are stored already expanded, so a part can only use those defined above it.
    /// </summary>
    private readonly Dictionary<string, string[]> parts = [];
    /// <summary>
    /// Null until the first voice line, which is how ReadLine tells settings of the score from
    /// those of an instrument.
    /// </summary>
    private Instrument? current;

    private ScoreReader()
    {
    }

    /// <exception cref="FormatException">Names the line that can't be read.</exception>
    public static Score Read(string text)
    {
        var reader = new ScoreReader();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            // Blank lines and comments count too, so that the number in an error matches the text.
            number++;
            // A null separator splits at any white space, which also removes the carriage return
            // of Windows line ends.
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            try
            {
                reader.ReadLine(words);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
            {
                // A missing value appears as an index outside the array, so it is reported with
                // its line like an unreadable one.
                throw new FormatException($"line {number}, \"{line.Trim()}\": {e.Message}", e);
            }
        }

        reader.Finish();
        return reader.score;
    }

    private void ReadLine(string[] words)
    {
        if (words[0] == "part")
            parts[words[1].TrimEnd(':')] = [.. Expand(words[2..])];
        else if (words[0] == "voice")
            voices[words[1]] = current = new();
        else if (words[0].EndsWith(':'))
            Play(words[0][..^1], Expand(words[1..]));
        else if (current is null)
            SetScore(words[0], words[1..]);
        else
            InstrumentReader.Set(current, words[0], words[1..]);
    }

    private void SetScore(string name, string[] values)
    {
        switch (name)
        {
            // Beats per minute become seconds per beat: 120 gives 0.5.
            case "tempo":
                pulse.SecondsPerBeat = 60 / Number(values[0]);
                break;
            case "bar":
                pulse.BeatsPerBar = Number(values[0]);
                break;
            case "swing":
                pulse.Swing = Number(values[0]);
                break;
            case "loop":
                score.IsLoop = true;
                break;
            case "volume":
                score.Volume = (float)Number(values[0]);
                break;
            // The time is written in beats and converted at once, so the tempo must be set above
            // this line. The upper limit on the feedback keeps Score.Tail finite, which divides by
            // its logarithm: at 0.9 the echo needs about 55 repeats to fade.
            case "echo":
                (score.EchoTime, score.EchoFeedback) =
                    (Number(values[0]) * pulse.SecondsPerBeat, (float)Math.Clamp(Number(values[1]), 0.01, 0.9));
                break;
            case "room":
                (score.RoomTime, score.RoomTone) = (Number(values[0]), values.Length > 1 ? Number(values[1]) : score.RoomTone);
                break;
            case "phrase":
                pulse.Phrase = (Number(values[0]), Number(values[1]));
                (pulse.Sway, pulse.Arch) = (Number(values[2]), Number(values[3]));
                break;
            case "slow":
                pulse.End = (Number(values[0]), Number(values[1]));
                break;
            case "pause":
                score.Pause = Number(values[0]);
                break;
            // Bars count from 1 and both are included: "maybe 5 8" runs from the end of bar 4 to
            // the end of bar 8. With four beats of 0.5 seconds and no sway, that is 7.9999 to
            // 15.9999 seconds. The times are fixed here, so tempo, bar, swing and phrase must come
            // first.
            case "maybe":
                score.Optional.Add((EndOfBar(Number(values[0]) - 1), EndOfBar(Number(values[1]))));
                break;
            case "vary":
                score.Vary = (float)Number(values[0]);
                break;
            case "climb":
                score.Climb = [.. values.Select(value => (float)Number(value))];
                break;
            default:
                throw new FormatException($"\"{name}\" is no setting of a score");
        }
    }

    /// <summary>
    /// The time at which a bar ends, minus a tiny margin: through rounding, the first note of the next bar may start a little early.
    /// </summary>
    private double EndOfBar(double bar) => pulse.TimeOf(bar * pulse.BeatsPerBar) - 1e-4;

    /// <summary>Replaces the names of parts by their notes, and repeats words that end in "*" and a number.</summary>
    private IEnumerable<string> Expand(IEnumerable<string> words)
    {
        foreach (var word in words)
        {
            // With a part A of "C4 E4", "A*2" gives C4 E4 C4 E4. A word that names no part stands
            // for itself, and "*0" drops it.
            var star = word.IndexOf('*');
            var times = star < 0 ? 1 : (int)Number(word[(star + 1)..]);
            var name = star < 0 ? word : word[..star];
            for (var i = 0; i < times; i++)
            {
                foreach (var token in parts.GetValueOrDefault(name) ?? [name])
                    yield return token;
            }
        }
    }

    private void Play(string voice, IEnumerable<string> tokens)
    {
        if (!voices.TryGetValue(voice, out var instrument))
            throw new FormatException($"there is no voice \"{voice}\"");
        var beat = cursors.GetValueOrDefault(voice);
        // A duration carries over to the following words, but each line starts again with one
        // beat.
        var duration = 1.0;
        var isAfterSingle = false;
        foreach (var token in tokens)
        {
            if (token == "|")
            {
                CheckBar(beat);
                continue;
            }

            if (token[0] == '!')
            {
                dynamics[voice] = (float)Number(token[1..]);
                continue;
            }

            // A word without a length keeps the duration of the word before, while its own
            // strength applies to it alone.
            var (pitches, length, strength) = Split(token);
            duration = length ?? duration;
            strength *= dynamics.GetValueOrDefault(voice, 1) * pulse.StrengthAt(beat);
            foreach (var pitch in pitches == "-" ? [] : pitches.Split('+'))
            {
                var height = pitch == "x" ? instrument.Pitch : ReadPitch(pitch);
                // Swing and sway move only the start. The held time is the plain duration, so it
                // may end before or after the next note begins.
                score.Notes.Add(new(instrument, pulse.TimeOf(beat), duration * pulse.SecondsPerBeat, height, strength));
            }

            // Rests and chords are not single, so nothing is tied to or from them. This also
            // ensures that the last two notes in the list are the two that Tie should join.
            var isSingle = pitches != "-" && !pitches.Contains('+');
            // The beat hasn't advanced yet, so this asks whether the new note opens a bar; such a
            // note is played afresh.
            if (isSingle && isAfterSingle && instrument.Legato > 0 && !pulse.IsFullBar(beat))
                Tie();
            isAfterSingle = isSingle;

            beat += duration;
        }

        cursors[voice] = beat;
    }

    /// <summary>
    /// Ties the last two notes together, as played in one breath or bow stroke. Two notes of the same pitch stay separate.
    /// </summary>
    private void Tie()
    {
        // Both notes must know of the tie: the earlier one that another follows, the later one
        // from which pitch it comes. C#4 and Db4 give the same number and so stay separate.
        var (before, last) = (score.Notes[^2], score.Notes[^1]);
        if (before.Pitch != last.Pitch)
            (score.Notes[^2], score.Notes[^1]) = (before with { IsTied = true }, last with { From = before.Pitch });
    }

    /// <summary>Splits a word such as "C4+E4:2!0.5": two notes, two beats long, at half strength.</summary>
    private static (string Pitches, double? Length, float Strength) Split(string token)
    {
        // The strength is cut off first, so it must follow the length: "C4!0.5:2" fails because
        // "0.5:2" is no number.
        var strong = token.Split('!');
        var timed = strong[0].Split(':');
        return (timed[0], timed.Length > 1 ? Number(timed[1]) : null, strong.Length > 1 ? (float)Number(strong[1]) : 1);
    }

    private void CheckBar(double beat)
    {
        // Beats are counted from the start of the score, not of the line, so a wrong duration is
        // noticed at the next "|" of its voice.
        if (!pulse.IsFullBar(beat))
            throw new FormatException($"a bar ends at beat {beat}");
    }

    private void Finish()
    {
        if (score.Notes.Count == 0)
            throw new FormatException("there are no notes");
        // The voice that gets furthest determines where the score ends.
        var beats = cursors.Values.Max();
        // The span gives access to the list's own elements, so the assignment changes the notes in
        // place. This must precede Damp, which measures the distances between the final starts.
        foreach (ref var note in CollectionsMarshal.AsSpan(score.Notes))
            note = pulse.SlowedDown(note, beats);
        Damp();
        // A loop lasts exactly its written beats, so what still rings belongs to the next round.
        // Otherwise the last note, echo and room get time to fade.
        score.Length = score.IsLoop
            ? beats * pulse.SecondsPerBeat
            : score.Notes.Max(n => n.Start + n.Length) + score.Tail + score.Pause;
    }

    /// <summary>Ends ringing notes when the same instrument plays a note that would clash with them.</summary>
    private void Damp()
    {
        var notes = CollectionsMarshal.AsSpan(score.Notes);
        for (var i = 0; i < notes.Length; i++)
        {
            ref var note = ref notes[i];
            // The search may stop at the first note that starts after this one has faded, because
            // a voice's cursor moves forward and its notes are listed in order.
            for (var next = i + 1; note.Instrument.Damp > 0 && next < notes.Length; next++)
            {
                // Notes with the same start form a chord and don't damp each other.
                var later = notes[next];
                if (later.Instrument != note.Instrument || later.Start == note.Start)
                    continue;
                if (later.Start > note.Start + note.Length)
                    break;
                // After C4, a D4 ends the ringing, while an E4 or C5 lets it go on.
                if (!Clash(note.Pitch, later.Pitch))
                    continue;
                note = note with { Until = later.Start - note.Start };
                break;
            }
        }
    }

    /// <summary>Whether two notes clash: the same pitch, up to two semitones apart, or an octave and a semitone apart.</summary>
    private static bool Clash(double pitch, double other) => Math.Round(Math.Abs(12 * Math.Log2(other / pitch))) is <= 2 or 13;

    internal static double ReadPitch(string name)
    {
        // The position of a letter is its distance from C in semitones; the spaces stand for the
        // black keys.
        const string letters = "C D EF G A B";
        var step = name.Length > 0 ? letters.IndexOf(name[0]) : -1;
        var sign = name.Length > 1 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        if (step < 0 || name[0] == ' ' || !int.TryParse(name.AsSpan(sign == 0 ? 1 : 2), out var octave))
            throw new FormatException($"\"{name}\" is no note");
        // A4 is 440 Hz. Bb3 has step 11 and sign -1, so the exponent is 1/12 - 1, which gives
        // about 233 Hz.
        return 440 * Math.Pow(2, (step + sign - 9) / 12.0 + octave - 4);
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on systems that write a decimal comma.
    /// </summary>
    internal static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
