/*
 * Downloads labelled content through routines and keeps the figures for a progress display.
 * Synchronization walks through the labels that aren't loaded yet, while DownloadByLabel starts a
 * single one; both go through DownloadInner to Download. Advance stores each progress report in
 * the shared fields, which the getters read, and in the label's own record.
 */
using System.Collections;
using R3;

namespace Tovlin.Core.Assets;

/// <summary>How much of the content of one label is downloaded.</summary>
public record struct RemoteAssetDownloadLabelData(string? Label)
{
    public bool IsLoaded { get; private set; }

    /// <summary>The downloaded bytes.</summary>
    public double Current { get; private set; }

    /// <summary>The whole size in megabytes.</summary>
    public double Full { get; private set; }

    public float Progress { get; private set; }

    public void SetProgress(double current, double full, float progress) => (Current, Full, Progress) = (current, full, progress);

    public void SetDone() => IsLoaded = true;
}

public readonly record struct RemoteAssetDownloadProgress(float Progress, string ProgressString, string? Label);

/// <summary>
/// Downloads content before it is needed, one label after another. A label that fails is logged and tried again next time.
/// </summary>
public sealed class RemoteAssetDownloader
{
    private const int Megabyte = 1 << 20;

    /// <summary>Whether all labels have been tried.</summary>
    public readonly ReactiveProperty<bool> Loaded = new(false);

    /// <summary>
    /// The records are structs, so changes must go through the array element, as in
    /// RemoteLabels[place].SetDone(). A copy, such as GetCurrentDownloading returns, doesn't change
    /// the array.
    /// </summary>
    public readonly RemoteAssetDownloadLabelData[] RemoteLabels = [new("remote_view_1")];

    private float _progress;
    /// <summary>
    /// Stands until the first size is known, so the progress text starts as "0 / 25 MB".
    /// </summary>
    private double _fullSize = 25;
    private double _downloadedSize;

    /// <summary>The index of the current label in <see cref="RemoteLabels"/>.</summary>
    private int _currentLabel = -1;

    public void Synchronization(Action? onComplete = null) => World.Current.Routines.Start(SynchronizationAssets(onComplete));

    public void DownloadByLabel(string label)
    {
        var place = Array.FindIndex(RemoteLabels, data => data.Label == label);
        if (place < 0)
            Log.Error($"RemoteAsset knows no label {label}");
        else
            World.Current.Routines.Start(DownloadInner(place));
    }

    public RemoteAssetDownloadLabelData GetCurrentDownloading() => RemoteLabels.TryGet(_currentLabel);

    public RemoteAssetDownloadProgress GetProgress() => new(_progress, GetDownloadProgressString(), GetCurrentDownloading().Label);

    public float GetDownloadProgress() => _progress;

    public string GetDownloadProgressString()
    {
        // The cast drops the fraction: 13107200 bytes are 12.5 MB and are shown as 12.
        var megabytes = (long)(_downloadedSize / Megabyte);
        return _fullSize > 0 ? $"{megabytes} / {_fullSize} MB" : $"{megabytes} MB";
    }

    private IEnumerator SynchronizationAssets(Action? onComplete)
    {
        for (var place = 0; place < RemoteLabels.Length; place++)
        {
            if (!RemoteLabels[place].IsLoaded)
                yield return DownloadInner(place);
        }

        // Runs before Loaded changes, so on the first run the callback still sees false there.
        onComplete?.Invoke();
        Loaded.Value = true;
    }

    private IEnumerator DownloadInner(int place)
    {
        var download = Download(place);
        // Forget takes the label's name for the log, while the same task is also what the routine
        // waits for below.
        download.Forget($"downloading {RemoteLabels[place].Label}");
        yield return Pause.For(download);
    }

    private async Task Download(int place)
    {
        var (downloads, label) = (World.Current.Assets.Downloads, RemoteLabels[place].Label!);
        Log.Info("RemoteAsset start to download " + label);
        _currentLabel = place;
        var locations = await downloads.Find(label);
        _fullSize = await downloads.SizeLeft(locations) / Megabyte;
        Log.Info($"RemoteAsset {label} download size: {_fullSize}");
        if (_fullSize > 0)
            await downloads.Download(locations, progress => Advance(place, progress));
        else
            Log.Info("RemoteAsset already to downloaded " + label);
        // Reached only if nothing above threw, so a failed label stays unloaded and the next
        // Synchronization picks it up again. A label with nothing left to download is marked as
        // well.
        RemoteLabels[place].SetDone();
    }

    private void Advance(int place, float progress)
    {
        _progress = progress;
        // Turns the fraction into whole bytes: with 25 MB and progress 0.5 this gives 13107200.
        _downloadedSize = Math.Truncate(_fullSize * progress * Megabyte);
        RemoteLabels[place].SetProgress(_downloadedSize, _fullSize, progress);
    }
}
