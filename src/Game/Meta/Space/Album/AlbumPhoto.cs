using GameMessages;

namespace Game;

/// <summary>A photo of an album. The servers send each of these values as a list of its own.</summary>
public sealed record AlbumPhoto(int Id, string Icon, string Full, PhotoReviewState State, int Praises, int Views, bool IsPraised)
{
    public bool HasPassed => State >= PhotoReviewState.Passed;

    /// <summary>Lists that are too short leave the rest blank.</summary>
    public static List<AlbumPhoto> AllOf(HttpResponsePhotoList list) => [.. (list.id ?? []).Select((id, i) => new AlbumPhoto(id,
        list.iconURL.At(i) ?? "", list.fullURL.At(i) ?? "", (PhotoReviewState)list.reviewState.At(i),
        list.praisedTimes.At(i), list.scanedTimes.At(i), list.isPraised.At(i)))];
}
