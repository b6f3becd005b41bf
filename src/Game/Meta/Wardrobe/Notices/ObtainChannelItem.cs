/*
 * Draws one row of ObtainChannel's list and takes the player to its module. SetData stores the way
 * and decides through IsOpen which button the row gets. OnClickBtn relies on what SetData stored,
 * so SetData has to come first.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One way to get a thing. While it is closed, a grey button says why.</summary>
public class ObtainChannelItem : Component
{
    /// <summary>
    /// Values of ConditionType. The last one closes a row here, while ObtainChannelCtrl doesn't
    /// check it.
    /// </summary>
    public const int ByLevel = 1, ByGrade = 2, ByGradeInListOnly = 3;

    public Image m_Icon;
    public Text m_Name, m_Desc, m_AshBtnTxt;
    public SceneObject m_Btn, m_AshBtn;

    ObtainChannelItemInfo m_Info;
    DropItem? m_Item;
    VoidCallback? m_OnJumpCallBack;

    /// <param name="info">The way.</param>
    /// <param name="item">What it is to bring; null for a kind of thing.</param>
    /// <param name="onJumpCallBack">Called before it is taken.</param>
    public void SetData(ObtainChannelItemInfo info, DropItem? item, VoidCallback? onJumpCallBack)
    {
        (m_Info, m_Item, m_OnJumpCallBack) = (info, item, onJumpCallBack);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
        (m_Name.Value, m_Desc.Value) = (info.Name, info.Desc);
        m_AshBtnTxt.Value = StringUtility.Format(info.ConditionStr, LocalDataCenter.GetGradeString(info.ConditionValue));
        // A way without a goto button or a module shows neither button; otherwise exactly one of
        // the two is active.
        bool hasButton = info.ShowGotoButton == 1 && info.Module != OpenModuleType.NoneType, open = hasButton && IsOpen(info);
        m_Btn.SetActive(open);
        m_AshBtn.SetActive(hasButton && !open);
    }

    public void OnClickBtn()
    {
        if (UILobby.Current is not { } lobby) return;
        OpenModuleType module = m_Info.Module;
        // Going back comes first, so that CurrentPopup below is asked about what then stands on
        // top.
        lobby.GoBack();
        m_OnJumpCallBack?.Invoke();
        if (lobby.CurrentPopup()?.Owner.Get<DressLevelGuidesUI>() != null && lobby.IsCurrentPage<GarderobeUI>()) lobby.GoHome(true);
        if (module != OpenModuleType.RelayChatPublic) JumpModuleManager.Inst?.RequestAndJump(module, subModule: m_Info.SubModule, item: m_Item);
        else
        {
            lobby.GoHome(true);
            RelayChatButton.Inst?.OnButtonClicked();
            lobby.CurrentPopup()?.Owner.SendBelow("OnClickSelectBubble");
        }
    }

    static bool IsOpen(ObtainChannelItemInfo way)
    {
        // A comparison with null is false, so missing player data closes nothing here. For a value
        // of 10, level 9 is closed and level 10 is open.
        if (way.ConditionType == ByLevel && PlayerInfo?.publicInfo.levelInfo?.level < way.ConditionValue) return false;
        if (way.ConditionType is ByGrade or ByGradeInListOnly && PlayerInfo?.bestGrade < way.ConditionValue) return false;
        // Missing settings count as no sale; a sale whose end equals the present second is still
        // open.
        if (way.Module == OpenModuleType.HangWidgetGift
            && (Settings is not { isOpenHangWidgetGift: true } sale || sale.HangWidgetGiftEndTime < UtcTimeStamp.Now)) return false;
        return LocalDataCenter.IsModuleOpen(way.Module);
    }
}
