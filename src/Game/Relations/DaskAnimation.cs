using System.Threading;

namespace Tovlin.Relations;

/// <summary>The hero's figure. He rests in his mood, and comes back to it after whatever he does once.</summary>
public sealed class DaskAnimation : GameBehaviour
{
    private const int MoodTrack = 0;
    private const int MoveTrack = 1;
    private const float SeenPose = 0.2f;

    public Figure Skeleton = null!;

    private CancellationTokenSource? _token;

    private static HeroLooks Looks => HeroLooks.Loaded;

    public bool HaveSkin(string skin) => Skeleton.Data?.Skins.ContainsKey(skin) == true;

    /// <summary>Puts on clothes and a face. What the figure doesn't have is logged, and it stays as it was.</summary>
    public void SetSkin(string skin, string head) => Skeleton.SetSkin($"{skin} {head}");

    /// <summary>Wears these clothes, and shows how he feels. Hats bring their own hair, so each has some for later years.</summary>
    public void Dress(string? clothesKey, Emotion emotion, bool isSilver = false)
    {
        var mood = MoodOf(emotion);
        var outfit = Looks.OutfitOf(clothesKey);
        var hair = !isSilver ? "" : HaveSkin($"silver-{outfit}") ? $" silver-{outfit}" : " silver";
        SetSkin(outfit, mood.Face + hair);
        Rest(mood.Idle);
    }

    /// <summary>Ends whatever he does; he stands as he was drawn.</summary>
    public void Reset()
    {
        _token?.Cancel();
        Skeleton.ClearTracks();
        Skeleton.SetToSetupPose();
        Skeleton.IsFrozen = false;
    }

    /// <summary>Stands still in a happy pose, for lists that show many of him.</summary>
    public void AnimateStatic()
    {
        Reset();
        Rest(MoodOf(Emotion.Happy).Idle);
        Skeleton.UpdateNow(SeenPose);
        Skeleton.IsFrozen = true;
    }

    /// <summary>Does something again and again, until <see cref="Reset"/>.</summary>
    public void AnimateEmotion(string emotion)
    {
        Reset();
        if (Pick(emotion) is { } animation)
            Skeleton.Play(animation, loop: true);
        else
            Log.Error($"Emotion not exist: {emotion}", this);
    }

    /// <summary>Does what suits an occasion, once; nothing when no move has that name.</summary>
    public Task Animate(string occasion, Action? callback = null) => AnimateAsync(Pick(occasion), callback);

    /// <summary>
    /// Plays an animation once. The next one ends it early: then the task ends as cancelled, and the callback isn't called.
    /// </summary>
    public async Task AnimateAsync(string? animation, Action? callback = null)
    {
        if (animation is null)
            return;
        _token?.Cancel();
        var token = (_token = new()).Token;
        var entry = Skeleton.Play(animation, track: MoveTrack);
        await Flow.While(() => this.Exists() && !entry.IsComplete, token);
        if (this.Exists())
            Skeleton.PlayNothing(MoveTrack, Skeleton.MixSeconds);
        callback?.Invoke();
    }

    private static HeroMood MoodOf(Emotion emotion) => Looks.Moods.GetValueOrDefault(emotion) ?? new();

    private static string? Pick(string occasion) => Looks.Moves.GetValueOrDefault(occasion)?.GetRandom();

    private void Rest(string idle)
    {
        if (idle.Length > 0 && Skeleton.Current(MoodTrack)?.Animation != idle)
            Skeleton.Play(idle, loop: true);
    }
}
