/*
 * Sends the player's purchases and changes of looks to the server and, once it answers, brings the
 * local data into line. What costs or yields assets ends in RefreshAssetsInfo; what the client can
 * work out itself, such as a pendant put on or sold, is written straight into PlayerInfo, followed
 * by an event for the screens. Wear is the shared step for what is put on a skin. Nothing is
 * changed ahead of the answer, so a failed request leaves nothing to undo.
 */
using GameMessages;

namespace Game;

// Buying, renewing, selling, wearing and levelling looks.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnBubbleChanged;
    public static VoidCallback? OnGhostSkinInfoChange;

    /// <summary>Buys an offer of the skin store, for its price or for pieces.</summary>
    public static GameAsyncCallback? BuySkin(int id, int type, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestBuySkin { id = id, type = type }, static _ => RefreshAssetsInfo(), onSuccess);

    /// <summary>
    /// The id is that of the store's offer, not of the pendant.
    /// </summary>
    public static GameAsyncCallback? RenewPendant(int id, int costType, int ticketCount, VoidCallback? onSuccess = null, int count = 1) =>
        Ask(new HttpRequestRenewPendant { HangWidgetStoreID = id, costType = costType, count = count, ticketCount = ticketCount },
            static _ => RefreshAssetsInfo(), onSuccess);

    /// <summary>Exchanges all pieces of these skins for pieces that fit any; tells how many.</summary>
    public static GameAsyncCallback? ExchangePiece(int[] skinIds, IntCallback? onSuccess = null) =>
        Ask(new HttpRequestExchangePiece { skinIDList = skinIds }, answer =>
        {
            // The refresh isn't waited for: onSuccess gets the number from the answer and can't
            // rely on new assets yet.
            RefreshAssetsInfo();
            onSuccess?.Invoke(answer.num);
        });

    /// <summary>Puts something on a skin; 0 takes it off.</summary>
    public static GameAsyncCallback? ChangeDress(int skinID, int dressID, LayoutBoxState type,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestChangeDress { skinID = skinID, dressID = dressID, type = (int)type }, _ => Wear(skinID, dressID, type), onSuccess, onFailure);

    public static GameAsyncCallback? ChangePendant(int skinID, int pendantId, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestChangePendant { skinID = skinID, pendantID = pendantId }, _ => Wear(skinID, pendantId, LayoutBoxState.Pendant), onSuccess);

    /// <summary>
    /// Repeats locally what the server has accepted; id 0 empties the place.
    /// </summary>
    static void Wear(int skinID, int id, LayoutBoxState place)
    {
        if (PlayerInfo != null)
        {
            SkinRelation[] relations = ArrayUtility.FindAll(PlayerInfo.skinRelation, relation => relation.skinID == skinID);
            // A skin may have no relation yet. Taking off (id 0) then needs none and the loop
            // below has nothing to do, while putting on 5 adds one first.
            if (relations.Length == 0 && id != 0)
            {
                relations = [new SkinRelation { skinID = skinID }];
                // The same object goes into both arrays, so the loop below fills the stored one
                // too.
                ArrayUtility.Add(ref PlayerInfo.skinRelation!, relations[0]);
            }
            foreach (SkinRelation relation in relations)
                switch (place)
                {
                    case LayoutBoxState.Pendant: relation.pendantID = id; break;
                    case LayoutBoxState.Ornament: relation.ornamentID = id; break;
                    case LayoutBoxState.TailPipe: relation.tailPipeID = id; break;
                    case LayoutBoxState.Wing: relation.wingsID = id; break;
                    case LayoutBoxState.Body: relation.bodyID = id; break;
                }
        }
        // Raised whether or not a relation was written.
        OnPlayerInfoChanged.Raise();
    }

    /// <summary>
    /// Changes nothing locally; what should follow belongs in onSuccess.
    /// </summary>
    public static GameAsyncCallback? ChangePendantForUsing(int pendantId, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestChangePendantForUsing { itemID = pendantId }, null, onSuccess);

    /// <summary>Sells a pendant.</summary>
    public static GameAsyncCallback? SellDropItem(int itemID, VoidCallback? onSuccess = null) => Ask(new HttpRequestSellDropItem { itemID = itemID }, _ =>
    {
        int at = ArrayUtility.FindIndex(PlayerInfo?.pendants, pendant => pendant.pendantID == itemID);
        if (at >= 0)
        {
            // An index of 0 or more proves that PlayerInfo and its pendants are there, hence the
            // null-forgiving mark.
            ArrayUtility.RemoveAt(ref PlayerInfo!.pendants, at);
            RemoveNotOwnedPendantFromSkinRelation(itemID);
        }
        OnPlayerInfoChanged.Raise();
    }, onSuccess);

    /// <summary>The server decides which skin becomes the current one.</summary>
    public static GameAsyncCallback? ChangeSkin(int skinID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestChangeSkin { skinID = skinID }, static answer =>
    {
        // Takes the id from the answer, which may differ from the one asked for.
        ChangeLocalUsingSkin(answer.skinID);
        Debugger.Log($"OnHttpChangeSkin:{answer.skinID}");
    }, onSuccess);

    public static GameAsyncCallback? ChangeBubble(int bubbleId) => Ask(new HttpRequestChangeBubble { Id = bubbleId }, _ =>
    {
        PlayerInfo?.currentBubbleBox = bubbleId;
    }, static () =>
    {
        // The method takes no callback, so screens learn of the change from this event. Without a
        // current UILobby the tip is left out.
        OnBubbleChanged.Raise();
        UILobby.Current?.ShowTips(Localization.ChangeSuccess);
    });

    /// <summary>
    /// onResponse is handed to RefreshAssetsInfo, to run after the refresh; onSuccess goes to Ask
    /// and isn't tied to that refresh.
    /// </summary>
    public static GameAsyncCallback? LevelUpper(int skinID, int composeType, Action<HttpResponseLevelUpper>? onResponse, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestLevelUpper { skinID = skinID, composeType = composeType },
            answer => RefreshAssetsInfo(() => onResponse?.Invoke(answer)), onSuccess);

    /// <summary>
    /// As with LevelUpper, what depends on the refreshed assets belongs in onResponse.
    /// </summary>
    public static GameAsyncCallback? ActivateEvolutionPoint(int evolutionPointID, int skinID, Action<HttpResponseEvolutionPoint>? onResponse,
        VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestEvolutionPoint { evolutionID = evolutionPointID, skinID = skinID },
            answer => RefreshAssetsInfo(() => onResponse?.Invoke(answer)), onSuccess);

    public static void RefreshGhostSkinInfo(VoidCallback? onComplete = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGhostSkinInfo(), static answer =>
    {
        // Set before the event is raised, as IsOwnedGhostSkin reads it.
        mGhostSkinInfo = answer;
        OnGhostSkinInfoChange.Raise();
        ModuleStatusTip.Inst?.RefreshStatus();
    }, onComplete, onFailure);
}
