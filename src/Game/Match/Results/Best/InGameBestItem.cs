/*
 * Shows one player's results on a card: lengths, kills, cups and, if name data is given, the
 * person with a snake in that player's skins. SetInfo is the way in; it writes the numbers, then
 * calls ShowCups and ShowPlayer. The display fields may be unset, and such parts are passed over,
 * so a card with fewer parts works with the same code. The role id that ShowPlayer stores is what
 * IsMySelf compares afterwards.
 */
using GameMessages;

namespace Game;

/// <summary>The card of the best player, on which its snake moves.</summary>
public class InGameBestItem : Component
{
    public Text? m_LengthHisText, m_LengthFinalText, m_KillTotalText;

    /// <summary>Says that nobody has killed more. Hidden where nobody has killed at all.</summary>
    public SceneObject? m_KillMedal;

    /// <summary>A picture for each cup.</summary>
    public SceneObject? m_CupLayout;
    public Text? m_NickNameText;
    public UIState<Whose>? m_HeadFrame;
    public RemoteTexture? m_HeadIcon;
    public UIStateImage? m_Sex;
    public BlueDiamondIcon? m_BlueVipIcon;
    public Image? m_TodayBestImage;
    public FollowStateItem? m_FollowStatus;
    public InGameFlowerButton? m_FlowerStatus;
    public DynamicPrefab? m_SlitherPreviewPrefab;
    public SceneObject? m_SlitherPreviewTransform;

    [NonSerialized] public SlitherPreviewUI? m_SlitherPreview;
    [NonSerialized] public uint m_RoleID;
    [NonSerialized] public int m_SkinID, m_HangWidgetID, m_DecorationID, m_TailPipeID, m_WingsID, m_BodyID;

    /// <summary>
    /// Means something only after ShowPlayer has set m_RoleID. In a single free match the player's
    /// own id comes from LocalDataCenter, otherwise from the multiplayer scene.
    /// </summary>
    public bool IsMySelf => m_RoleID == (GameRuntimeSP.IsSingleFree ? LocalDataCenter.MyRoleID : InGameSceneMP.Inst?.PlayerID ?? 0);

    /// <summary>
    /// A null info leaves the card as it was; a null nameInfo updates the numbers and cups but
    /// keeps the player shown before.
    /// </summary>
    public void SetInfo(PlayerSummaryInfo? info, NameInfo? nameInfo)
    {
        if (info == null) return;
        Write(m_LengthHisText, info.maxLengthHis);
        Write(m_LengthFinalText, info.length);
        // Who lies dead at the end has none.
        m_LengthFinalText?.Owner.Parent!.SetActive(info.length > 0);
        Write(m_KillTotalText, info.totalKillCount);
        m_KillMedal?.SetActive(info.totalKillCount > 0);
        ShowCups(info.cups);
        if (nameInfo != null) ShowPlayer(nameInfo);
    }

    /// <summary>Makes the snake, once.</summary>
    public void InitializeSlitherPreview()
    {
        // OnEnabled and ShowPlayer both call this, in either order; a live preview ends the call,
        // so the card gets one snake and not two.
        if (m_SlitherPreview.Alive() || !m_SlitherPreviewTransform.Alive()) return;
        m_SlitherPreview = m_SlitherPreviewPrefab?.As<SlitherPreviewUI>()?.Copy(m_SlitherPreviewTransform);
        m_SlitherPreview?.Owner.SetActive(true);
    }

    protected override void OnEnabled() => InitializeSlitherPreview();

    void ShowPlayer(NameInfo player)
    {
        m_RoleID = player.id;
        m_SkinID = player.skinID;
        m_HangWidgetID = player.hangWidgetID;
        m_DecorationID = player.decorationID;
        (m_TailPipeID, m_WingsID, m_BodyID) = (player.tailPipeID, player.wingsID, player.bodyID);
        // The preview must exist before skins can be put on it; if the card has not been enabled
        // yet, it is made here.
        InitializeSlitherPreview();
        m_SlitherPreview?.PreviewSkins(m_SkinID, m_HangWidgetID, m_DecorationID, m_TailPipeID, m_WingsID, m_BodyID);
        m_TodayBestImage?.Owner.SetActive(false);
        m_HeadFrame?.State = InGameScene.Inst?.PlayerID == m_RoleID ? Whose.Own : Whose.Other;
        if (m_Sex.Alive())
        {
            m_Sex.State = player.publicInfo?.sex ?? 0;
            m_Sex.Owner.Scale = new Vector3(HeadItem.SexScale);
        }
        m_HeadIcon?.SetTexture(player.publicInfo?.icon, null);
        if (m_NickNameText.Alive())
        {
            m_NickNameText.Value = player.name;
            m_NickNameText.Owner.Get<ShowVipInfo>()?.SetHeadInfo(player.id, player.publicInfo);
        }
        m_FollowStatus?.SetFollowInfo(player.id, player.publicInfo?.name ?? "", player.npc);
        m_FlowerStatus?.SetFlowerInfo(player);
        Owner.GetBelow<PlayerSpaceButton>(inactiveToo: true)?.SetPlayerID(player.id, -1, player.publicInfo);
        if (player.npc) m_BlueVipIcon?.Owner.SetActive(false);
        else m_BlueVipIcon?.SetRoleID(player.id);
    }

    /// <summary>
    /// Null leaves the pictures as they are. Four cups are put in the layout's order: [3, 0, 2, 1],
    /// with kills second, becomes [3, 2, 0, 1]. A list of another length keeps its order, and
    /// pictures beyond its end are hidden.
    /// </summary>
    void ShowCups(byte[]? cups)
    {
        if (!m_CupLayout.Alive() || cups == null) return;
        // They come with the kills second, which stand third wherever the four are shown.
        if (cups is [var length, var kills, var beans, var destroyed]) cups = [length, beans, kills, destroyed];
        for (int i = 0; i < m_CupLayout.Children.Count; i++)
        {
            byte cup = i < cups.Length ? cups[i] : (byte)0;
            if (cup > 0 && m_CupLayout.Children[i].Get<UIStateImage>() is { } picture) picture.State = cup;
            m_CupLayout.Children[i].SetActive(cup > 0);
        }
    }

    static void Write(Text? text, float value)
    {
        // Rounds down, so a length of 12.9 is shown as 12.
        if (text.Alive()) UINumberEffect.Write(text, (int)MathF.Floor(value));
    }
}
