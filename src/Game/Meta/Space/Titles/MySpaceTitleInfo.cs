using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One title: what it is given for, how long it lasts, and the buttons to wear and to show it.</summary>
public class MySpaceTitleInfo : UIEventListener, IExample
{
    public TitleArt m_InstPanel;
    public Text m_NameText, m_TimerText, m_DescText, m_CharmText;
    public SceneObject m_UseBtn, m_UnUseBtn, m_ShowBtn, m_UnShowBtn;

    /// <summary>Stands in place of the buttons for a title that the player lacks.</summary>
    public SceneObject m_NotOwned;

    /// <summary>Stands in place of the button to show it while other titles have all places.</summary>
    public SceneObject m_ShowFull;

    /// <summary>Of the popup, with the buttons and without.</summary>
    public float m_Height, m_HeightForVisitors;

    int m_TitleId;
    bool m_IsMine;
    TitleServerData? m_ServerData;

    public static void Open(UIPopup template, int titleId, uint playerID) => UILobby.Show<MySpaceTitleInfo>(template.Owner)?.SetInfo(titleId, playerID);

    /// <summary>Of another player's title only the description is told.</summary>
    public void SetInfo(int titleId, uint playerID)
    {
        (m_TitleId, m_IsMine) = (titleId, playerID == 0 || LocalDataCenter.IsMyRoleID(playerID));
        TitleConfigInfo row = LocalResources.TitleConfigsTable.Find(titleId) ?? new TitleConfigInfo();
        (m_NameText.Value, m_DescText.Value, m_CharmText.Value) = (row.Name, row.Describe, $"{row.Charm}");
        m_CharmText.Owner.Parent!.SetActive(row.Charm > 0);
        m_InstPanel.Show(titleId);
        Owner.Size = Owner.Size with { Y = m_IsMine ? m_Height : m_HeightForVisitors };
        ShowButtons();
        if (m_IsMine) ClearNewTitle(titleId);
    }

    public void Use() => Titles.Wear(m_TitleId, Close);
    public void UnUse() => Titles.TakeOff(m_TitleId, Close);
    public void Show() => Titles.Show(m_TitleId, Close);
    public void UnShow() => Titles.Hide(m_TitleId, Close);

    public override void OnEnterUI(int param) => Opening.Every(1, 1, Validate);

    VoidCallback Close => Opening.Guard(Owner.Get<UIPopup>()!.GoBack);

    void ShowButtons()
    {
        bool owned = m_IsMine && IsOwnedTitle(m_TitleId, PlayerInfo), worn = Titles.Worn(PlayerInfo) == m_TitleId;
        m_UseBtn.SetActive(owned && !worn);
        m_UnUseBtn.SetActive(owned && worn);
        bool shown = IsInShowTitle(m_TitleId, PlayerInfo), canShow = IsCanShowTitle(m_TitleId, PlayerInfo);
        m_ShowBtn.SetActive(owned && canShow);
        m_UnShowBtn.SetActive(owned && shown);
        m_ShowFull.SetActive(owned && !shown && !canShow);
        m_NotOwned.SetActive(m_IsMine && !owned);
        m_ServerData = owned ? GetTitleServerData(m_TitleId, PlayerInfo!.titles) : null;
        m_TimerText.Value = Titles.TimeLeft(m_ServerData);
    }

    void Validate()
    {
        m_TimerText.Value = Titles.TimeLeft(m_ServerData);
        if (m_ServerData is not { expiredTimeLeft: 0 }) return;
        ShowButtons();
        Titles.ReportTimeOut();
    }

    void IExample.ShowExample() => SetInfo(PlayerInfo!.titles.MaxBy(static title => title.expiredTS)?.id ?? LocalResources.TitleConfigsTable[0].Id, 0);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("worn", () => SetInfo(Titles.Worn(PlayerInfo), 0)),
        new("visit", () => SetInfo(Titles.Worn(PlayerInfo), MySpaceSendGiftChooseUI.ExampleReceiver)),
        new("not-owned", () => SetInfo(LocalResources.TitleConfigsTable.First(static row => !IsOwnedTitle(row.Id, PlayerInfo)).Id, 0)),
    ];
}
