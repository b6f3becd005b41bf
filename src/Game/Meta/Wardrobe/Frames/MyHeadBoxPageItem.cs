/*
 * Draws one cell of the frame list. The scroll view's template unpacks the row that MyHeadBoxPage
 * built and hands it to the cell, which afterwards keeps itself up to date through two static
 * events: the selection and the player's data. A click only raises the selection event, so the
 * page and the other cells change together.
 */
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

public class HeadBoxPage_Template
{
    public MyHeadBoxPageItem m_ItemTemplate;

    /// <summary>
    /// The keys must match those that MyHeadBoxPage.UpateData puts into its rows.
    /// </summary>
    public void Bind(CommonDataCollection args)
    {
        var box = args.Get<HeadBoxTableInfo>("Info");
        var page = args.Get<MyHeadBoxPage>("Page");
        m_ItemTemplate.SetData(box, page.FindRedPointInfo(box.Id) != null);
        // Has to follow SetData, which switches the selection off and sets the frame that is
        // compared here.
        m_ItemTemplate.ShowSelected(page.m_SelectInfo);
    }
}

/// <summary>A frame around the player's own picture, with its dress value and whether it is owned or worn.</summary>
public class MyHeadBoxPageItem : Component
{
    public enum Hold { NotOwned, Worn, Owned }

    public RemoteTexture m_Icon;

    /// <summary>Draws the frame, what moves on it, and its level.</summary>
    public ShowVipInfo m_IconBox;

    public UIState<Hold> m_State;
    /// <summary>
    /// m_UsingIcon marks the selected frame; the worn one is told by m_State.
    /// </summary>
    public SceneObject m_UsingIcon, m_RedPoint;
    public Text m_CharmTxt, m_NameTxt;

    HeadBoxTableInfo? m_Info;

    public HeadBoxTableInfo? GetDataInfo() => m_Info;

    public void SetData(HeadBoxTableInfo info, bool isShowRedPoint)
    {
        m_Info = info;
        m_Icon.SetTexture(PlayerInfo?.publicInfo?.icon, null);
        m_IconBox.SetIconBox(info.Id);
        m_NameTxt.Value = info.Name;
        m_CharmTxt.Owner.Parent!.SetActive(info.Charm > 0);
        m_CharmTxt.Value = NumberText.Of(info.Charm);
        m_UsingIcon.SetActive(false);
        m_RedPoint.SetActive(isShowRedPoint);
        ShowState();
    }

    public void ShowSelected(HeadBoxTableInfo? selected)
    {
        m_UsingIcon.SetActive(selected != null && selected.Id == m_Info?.Id);
        // Selecting a frame counts as looking at it. The point stays off after another is
        // selected, until SetData shows it again.
        if (m_UsingIcon.ActiveSelf) m_RedPoint.SetActive(false);
    }

    public void OnClick()
    {
        if (m_Info != null) MyHeadBoxPage.OnSelectItem?.Invoke(m_Info);
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref MyHeadBoxPage.OnSelectItem, ShowSelected);
        this.WhileShown().Listen(ref OnPlayerInfoChanged, ShowState);
    }

    void ShowState()
    {
        // Looks for the id alone, so a frame that has expired but is still listed counts as owned
        // here. A match also proves that PlayerInfo and m_Info aren't null, on which the last line
        // relies.
        bool owned = ArrayUtility.FindIndex(PlayerInfo?.headBoxesOwned, box => box.id == m_Info?.Id) >= 0;
        if (!owned) m_State.State = Hold.NotOwned;
        else m_State.State = PlayerInfo!.publicInfo.curHeadBox == m_Info!.Id ? Hold.Worn : Hold.Owned;
    }
}
