using GameMessages;
using static Game.ClothManager;

namespace Game;

/// <summary>An owned cloth. Of one that stays, every star up to its own can be worn; one that runs out has only its own.</summary>
public class MyClothTemplate : ClothRow
{
    public enum Term { Timed, Lasting }
    enum StarButton { Wearable, Worn, Locked }

    public SceneObject m_Using, m_DressButton, m_UndressButton;
    public Text m_Time;

    /// <summary>The buttons of one that runs out, or of one that stays.</summary>
    public UIState<Term> m_CollectClothStateItem;
    public List<UIStateItem> m_Buttons;

    MyClothUI m_List;
    bool m_Stays;

    /// <summary>The star that is worn where it is this row's, else the row's own.</summary>
    public int m_CurentUsedClothID => IsWorn ? Worn : m_ClothID;

    bool IsWorn => m_Stays ? isSameClothType(Worn, m_ClothID) && Worn <= m_ClothID : Worn == m_ClothID;

    public void SetInfo(MyClothUI list, ClothInfo owned)
    {
        (m_List, m_Stays) = (list, owned.expiredTimeStamp < 0);
        SkinInfo cloth = LocalResources.SkinTable.Get(owned.clothID);
        Draw(cloth, isSameClothType(cloth.Id, list.m_NowSelectingCloth), LocalPlayerDatabase.GarderobeNewObtain?.newCloth?.Contains(cloth.Id) == true);
        m_Using.SetActive(IsWorn);
        m_CollectClothStateItem.State = m_Stays ? Term.Lasting : Term.Timed;
        m_DressButton.SetActive(!IsWorn && owned.expiredTimeLeft != 0);
        m_UndressButton.SetActive(IsWorn);
        foreach ((int i, UIStateItem button) in m_Buttons.Index())
            button.State = (int)(i >= cloth.Star ? StarButton.Locked : WithStar(cloth.Id, i + 1) == Worn ? StarButton.Worn : StarButton.Wearable);

        m_Time.Owner.Get<Countdown>()?.Stop();
        if (m_Stays) m_Time.Value = IsWorn ? StringUtility.Format(Localization.ClothBattleFormat, StringUtility.FormatToCharNum(GetClothStarNumber(Worn))) : "";
        else m_Time.CountTo(owned.expiredTimeStamp, null, static left => left > 0 ? UITimeText.GetFormatTime(left, "") : Localization.Overdue);
    }

    public override void OnClicked()
    {
        if (m_List.m_NowSelectingCloth != m_CurentUsedClothID) m_List.OnTemplateClicked(m_CurentUsedClothID);
    }

    public override void OnPreviewClicked() => ClothPreviewUI.Show(null, m_CurentUsedClothID);
    public void OnDressClicked() => m_List.OnDressClicked(m_ClothID);
    public void OnStarClicked(int star) => m_List.OnDressClicked(WithStar(m_ClothID, star));
    public void OnUndressClicked() => m_List.OnUndressClicked(m_ClothID);

    protected override void MarkSeen() => ClearNewCloth(m_ClothID, null);
}
