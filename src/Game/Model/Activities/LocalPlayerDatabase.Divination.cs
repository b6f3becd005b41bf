/*
 * Fetches and keeps the divination's entrance and the player's run. Both answers carry a state,
 * and whichever arrives last writes its state into the other, so that readers of either agree.
 * OnDivinationActivityChanged is raised after both have been brought in line.
 */
using GameMessages;

namespace Game;

// The divination: its entrance, and the player's run.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnDivinationActivityChanged;

    public static HttpResponseDivinationActivityEntranceInfo? DivinationActivityEntranceInfo;
    public static HttpResponseDivinationActivityRoomInfo? DivinationActivityRoomInfo;

    /// <summary>Asks for the entrance of the divination and then for the player's run.</summary>
    public static void RefreshDivinationActivityInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityEntranceInfo(), answer =>
        {
            // No event yet: the second request raises it once the run is stored too. For the same
            // reason onComplete is passed on, while onFailure serves both requests.
            DivinationActivityEntranceInfo = answer;
            RefreshDivinationActivityRoomInfo(onComplete, onFailure);
        }, null, onFailure);

    public static void RefreshDivinationActivityEntranceInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityEntranceInfo(), static answer =>
        {
            DivinationActivityEntranceInfo = answer;
            // Does nothing while no run has been loaded.
            DivinationActivityRoomInfo?.state = answer.state;
            OnDivinationActivityChanged.Raise();
        }, onComplete, onFailure);

    public static void RefreshDivinationActivityRoomInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestDivinationActivityRoomInfo(), static answer =>
        {
            DivinationActivityRoomInfo = answer;
            DivinationActivityEntranceInfo?.state = answer.state;
            OnDivinationActivityChanged.Raise();
        }, onComplete, onFailure);
}
