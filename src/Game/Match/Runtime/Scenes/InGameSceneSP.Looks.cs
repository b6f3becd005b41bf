/*
 * Dresses the snakes of an offline match. ChooseLooks fills the player's ids when the scene is
 * created and again before a new life, and SetSlitherNameInfo puts them on a body, so the choice
 * has to come first. OnPlayerInfoSync watches the score and dresses the player again once a cloth
 * is due. m_PlayerClothID links these steps: above 0 it replaces the skin, and death sets it back
 * to 0.
 */
using GameMessages;

namespace Game;

// What the snakes of an offline match wear. The player's turns into its cloth once it is long enough, for the rest of its life.
public partial class InGameSceneSP
{
    /// <summary>The player's skin in an editor's arena.</summary>
    public static uint m_EditorSkinId;

    int m_PlayerSkinID, m_PlayerHangWidgetID, m_PlayerDecorationID, m_PlayerWingsID, m_PlayerTailPipeID, m_PlayerBodyID, m_PlayerClothID;

    /// <summary>As its own snake is called, or as a computer snake is.</summary>
    public string GetSlitherName(uint id) =>
        id == PlayerID && PlayerController.Inst?.Slither is { } own ? own.name : ILGameRuntimeSP.GetAIName(id);

    public override void SetSlitherNameInfo(Slither slither, uint id)
    {
        if (id != PlayerID)
        {
            slither.Body.SetSkinID((int)ILGameRuntimeSP.GetAISkinID(id), TeamType.None);
            slither.name = GetSlitherName(id);
            return;
        }
        if (slither.Body.Dead) m_PlayerClothID = 0;
        var looks = new NameInfo
        {
            id = id, skinID = m_PlayerClothID > 0 ? m_PlayerClothID : m_PlayerSkinID, hangWidgetID = m_PlayerHangWidgetID, decorationID = m_PlayerDecorationID,
            reservedParams = [new ReservedParamInfo { key = (int)ParamKey.BodyID, value = m_PlayerBodyID }],
        };
        // Has to run before m_PlayerNameInfo is replaced, since it compares the new skin with the
        // one in the old record.
        FixNameInfoForCloth(looks);
        m_PlayerNameInfo = looks;
        slither.Body.SetSkinID(looks.skinID, TeamType.None);
        // Tail pipe and wings are not put in the record, so they come straight from the fields.
        slither.Body.PutOn(looks.hangWidgetID, looks.decorationID, m_PlayerTailPipeID, m_PlayerWingsID, looks.bodyID);
        if (Settings.m_ServerParams.testing && PlayerController.Inst is { } player) player.m_EnableLocalControl = false;
    }

    /// <summary>The change into a cloth is shown when it is a change.</summary>
    public override void FixNameInfoForCloth(NameInfo? name)
    {
        base.FixNameInfoForCloth(name);
        if (name != null && PlayerController.Inst?.SlitherBody is { } body)
            body.ChangedToCloth = m_PlayerNameInfo == null || m_PlayerNameInfo.skinID == name.skinID;
    }

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        base.OnPlayerInfoSync(msg);
        // The threshold itself counts: at 3000, a score of 2999 returns here and 3000 goes on.
        if (m_PlayerNameInfo == null || PlayerController.Inst?.Slither is not { } own || own.Score < Settings.m_SceneParams.clothChangeScore) return;
        int cloth = GameRuntimeSP.m_TrialInfo?.clothID ?? LocalPlayerDatabase.PlayerInfo?.currentCloth ?? 0;
        // Ends repeated syncs once the cloth is on, and also the case of no cloth, where both are
        // 0.
        if (cloth == m_PlayerClothID) return;
        // Set before the call, which reads it to pick the skin.
        m_PlayerClothID = cloth;
        SetSlitherNameInfo(own, PlayerID);
    }

    void OnPlayerDead()
    {
        m_PlayerClothID = 0;
        if (GameRuntimeSP.IsSingleFree && TimeLeft <= GameRuntimeSP.SparedSeconds) GameRuntimeSP.SpareLength();
    }

    void ChooseLooks()
    {
        int skin = GameRuntimeMP.EditorMode ? (int)m_EditorSkinId : LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0;
        // A trial's looks win; the skin found above matters only without them.
        SkinRelation worn = GameRuntimeSP.m_TrialInfo?.relation ?? LocalPlayerDatabase.UsableLooksOf(skin);
        (m_PlayerSkinID, m_PlayerHangWidgetID, m_PlayerDecorationID) = (worn.skinID, worn.pendantID, worn.ornamentID);
        (m_PlayerWingsID, m_PlayerTailPipeID, m_PlayerBodyID) = (worn.wingsID, worn.tailPipeID, worn.bodyID);
    }
}
