namespace Game;

/// <summary>A red packet of the track, about to be opened.</summary>
public class NoviceImprovesRedPacket : Component
{
    /// <summary>Whether the track's red packet is reached; if not, the player hears how many keys it takes.</summary>
    public static bool CanOpen()
    {
        if (NoviceImprovesLoginUI.m_CurrRedPacket is not { } packet || LocalPlayerDatabase.NoviceImprovesInfo is not { } info) return false;
        int need = packet.value - info.cur;
        if (need >= 1) UILobby.Current?.ShowTips(StringUtility.Format(Localization.NoviceKeysToOpen, need));
        return need < 1;
    }

    public void OnClick()
    {
        // A second click may come while it fades.
        if (UILobby.Current?.CurrentPopup()?.Owner != Owner) return;
        UILobby.Current.GoBack();
        if (!CanOpen()) return;
        LocalPlayerDatabase.NoviceReceiveCollectNote(NoviceImprovesLoginUI.m_CurrRedPacket!.index,
            answer => BoxOpenUI.Show(null, Novice.RedPacketChestID, answer.items, null),
            static () => LocalPlayerDatabase.ReqNoviceImprovesBasicsData());
    }
}

/// <summary>A red packet on the track.</summary>
public class NoviceImprovesRedPacketTips : Component
{
    public SceneObject m_Tips;

    public void SetData(int currKey, int needKey) => m_Tips.SetActive(currKey >= needKey);
}
