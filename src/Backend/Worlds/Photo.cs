using Game;
using GameMessages;

namespace Backend;

/// <summary>A picture in the album of a personal space.</summary>
sealed class Photo
{
    const int c_ReviewSeconds = 10, c_ReportsToRefuse = 3;

    public int id, time, praised, scanned;

    /// <summary>Paths below the servers' address, which is another at each start.</summary>
    public string icon = "", full = "";
    public bool unfit;
    public List<uint> praisers = [], reporters = [];

    public PhotoReviewState State => UtcTimeStamp.LocalNow() < time + c_ReviewSeconds ? PhotoReviewState.InReview
        : unfit || reporters.Count >= c_ReportsToRefuse ? PhotoReviewState.Rejected : PhotoReviewState.Passed;
}
