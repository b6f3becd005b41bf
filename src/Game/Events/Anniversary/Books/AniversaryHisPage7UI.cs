/*
 * Shows up to three friends with a figure and a button for thanks, and the dialog that sends those
 * thanks. SetData fills the rows, Thank opens the dialog with the row's head and text, and the
 * dialog calls back to OnThanked once the server has answered. The row's index serves throughout
 * as the type of the thanks, so the arrays must keep the same order.
 */
using GameMessages;

namespace Game;

/// <summary>Three who mattered: who came most often, whom the player cared for most, and the closest friend. Each can be thanked once.</summary>
public class AniversaryHisPage7UI : AniversaryHisPageUI
{
    // All three in that order, which is also the type of the thanks.
    public HeadItem[] m_Heads;
    public Text[] m_Texts;
    public SceneObject[] m_Buttons;
    public Aniversary4HistorySocialUI m_SocialPageUI;

    AniversaryFriendInfo?[] m_Friends = [];

    public override void SetData(AniversaryHis4Data data)
    {
        // A friend counts only with a role ID above 0; a missing record or head becomes null, and
        // its row is hidden.
        m_Friends = Array.ConvertAll([data.careMeFriend, data.myCaredFriend, data.friend], static friend => friend?.headInfo?.roleID > 0 ? friend : null);
        string?[] formats = [Config?.CareMeFormat, Config?.MyCareFormat, Config?.FriendFormat];
        foreach ((int type, AniversaryFriendInfo? friend) in m_Friends.Index())
        {
            m_Heads[type].Owner.SetActive(friend != null);
            if (friend == null) continue;
            m_Heads[type].SetInfo(friend.headInfo);
            m_Buttons[type].SetActive(friend.thankSt == 0);
            m_Texts[type].Value = StringUtility.Format(formats[type] ?? "{0}", Amount(friend.value, 1));
        }
    }

    /// <summary>
    /// False until SetData has run, since the list starts out empty.
    /// </summary>
    public override bool IsPageVisiable() => Array.Exists(m_Friends, static friend => friend != null);

    public void Thank(int type)
    {
        // The number's yellow can't be read on the dialog's cream.
        if (m_Friends.At(type) is { } friend) UILobby.Show<Aniversary4HistorySocialUI>(m_SocialPageUI.Owner)
            ?.SetInfo(friend.headInfo, type, m_Texts[type].Value.Replace("#FEEC43FF", "#AC5C28FF"), OnThanked);
    }

    void OnThanked(int type)
    {
        // Marked in the data too, so that another SetData with the same record keeps the button
        // hidden.
        m_Friends[type]!.thankSt = 1;
        m_Buttons[type].SetActive(false);
    }
}

/// <summary>Thanks a friend in the player's own words.</summary>
public class Aniversary4HistorySocialUI : UIEventListener, IExample
{
    public HeadItem m_Head;
    public Text m_ValueText;
    public InputField m_InputField;

    IntCallback? action;
    int mType;

    string? IExample.Event => nameof(OpenModuleType.AniversaryHistory);

    public void SetInfo(HeadInfo friend, int type, string value, IntCallback? onThanked)
    {
        (mType, action, m_ValueText.Value) = (type, onThanked, value);
        m_Head.SetInfo(friend);
        // The gap for a name is cut out of the suggested words. A type without words yields "{0}",
        // and so an empty field.
        m_InputField.Value = AniversaryData.Inst.AniversaryConfigs?.GetThankWord(type).Replace("{0}", "") ?? "";
    }

    /// <summary>
    /// The popup closes and the button goes only on an answer, so until then the player's words
    /// stay in the field.
    /// </summary>
    public void OnClickThanksBtn() =>
        Opening.OnceForPlayer(new HttpRequestAniversaryThanks { targetRoleID = m_Head.m_RoleID, type = mType, note = m_InputField.Value }, _ =>
    {
        UILobby.Current?.ShowTips(Localization.MySpaceGiftThanksSuccess);
        Owner.Get<UIPopup>()?.GoBack();
        action?.Invoke(mType);
    });

    void IExample.ShowExample() =>
        Opening.Send(new HttpRequestAniversaryHistory4(), answer => SetInfo(answer.data.friend.headInfo, 2, $"亲密度已有{answer.data.friend.value}", null));
}
