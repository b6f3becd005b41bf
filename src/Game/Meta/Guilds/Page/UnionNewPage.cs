/*
 * Lists a guild's news and gives each entry a line of text, a picture and at most one button.
 * UnionNewPage asks for entries from a start index and wraps each in a row under the key "news";
 * UnionNewItem.Bind reads the same key, so the two must agree on it. Bind lets Describe choose the
 * words and the picture's name, then shows or hides the buttons by the entry's type and by whether
 * it is about the player.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>What has happened in the guild, the latest first.</summary>
public class UnionNewPage : Component, IGuildList
{
    public UIDataScrollView m_List;

    public void Load()
    {
        // Time, type and member together name a row, so two kinds of news about one member with
        // the same time stay apart.
        m_List.KeyOf = static row => row.Get<UnionNew>("news") is var news ? (news.time, news.type, news.playerInfo.roleID) : default;
        // The end that the list offers is dropped: the request tells only where to start, not how
        // many rows should come.
        m_List.Load(static (start, _) => new HttpRequestUnionNews { startIndex = start }, static answer => CommonDataCollection.Rows("news", answer.unionNews));
    }
}

/// <summary>A binder. News have the numbers of the chat's lines about the same things.</summary>
public class UnionNewItem
{
    public HeadItem m_Person;
    public Text m_News, m_NewsTime;
    public Image m_Sign;
    public FlowerButton m_FlowerButton;
    public PlayerSpaceButton m_SpaceBtn;
    public AudioUI m_AudioBtn;

    /// <summary>
    /// Describe gives a text for any type. Its guarded arms fall through to the last one when a
    /// skin is not in the table, when ChatNews has no words, or when an impeachment's param1 is not
    /// 7, 10 or 13; with 8, for instance, the row shows the general line and the "notice" picture.
    /// </summary>
    public void Bind(CommonDataCollection args)
    {
        UnionNew news = args.Get<UnionNew>("news");
        HeadInfo member = news.playerInfo;
        ChatType type = (ChatType)news.type;
        bool isOther = !LocalDataCenter.IsMyRoleID(member.roleID);
        m_Person.SetInfo(member);
        (m_News.Value, string sign) = Describe(news);
        (m_NewsTime.Value, m_Sign.Sprite) = ($"{UtcTimeStamp.GetDate(news.time):M-d HH:mm}", SpriteSource.Inst.FindSprite(sign));

        m_FlowerButton.SetFlowerInfo(member.roleID, member.name, npc: false);
        // The types here, those of m_SpaceBtn and NEW_VOICE don't overlap, so at most one button
        // shows. A new type should join only one of them to keep it so. The player's own news
        // offer neither flowers nor a visit, but their voice can be played.
        m_FlowerButton.Owner.SetActive(isOther && type is (ChatType.JOIN_UNION or ChatType.NEW_GRADE or ChatType.NEW_SKIN or ChatType.CHANGE_UNION_LEADER));
        m_SpaceBtn.SetPlayerID(member.roleID, -1, null);
        // Set for each type, so that a binder used again doesn't keep the album from an earlier
        // picture.
        m_SpaceBtn.m_OpenMySpaceTabIndex = type == ChatType.NEW_PICTURE ? SpaceTab.Album : SpaceTab.Home;
        m_SpaceBtn.Owner.SetActive(isOther && type is (ChatType.NEW_PICTURE or ChatType.NEW_FEELING));
        m_AudioBtn.Owner.SetActive(type == ChatType.NEW_VOICE);
        // A negative length would wrap in the cast, -1 becoming 4294967295, so it is raised to 0
        // first.
        if (type == ChatType.NEW_VOICE)
            m_AudioBtn.SetData(member.roleID, new AudioUploadInfo { timeSec = (uint)Math.Max(news.param1, 0), uploadUrl = news.voiceUrl });
    }

    /// <summary>The words and the picture.</summary>
    static (string, string) Describe(UnionNew news) => (ChatType)news.type switch
    {
        ChatType.JOIN_UNION => (Localization.UnionNewsJoinUnion, "add-friend"),
        ChatType.EXIT_UNION => (Localization.UnionNewsQuitUnion, "exit"),
        ChatType.CHANGE_UNION_LEADER => (Localization.UnionNewsChagneElder, "crown-gold"),
        ChatType.NEW_PICTURE => (Localization.UnionNewsPerNewPhoto, "camera"),
        ChatType.NEW_GRADE => (StringUtility.Format(Localization.UnionNewsPerNewGrade, LocalResources.GetGradeInfo(news.param1).Name), "star"),
        ChatType.NEW_SKIN when LocalResources.SkinTable.Find(news.param1) is { } skin && ChatNews.OfSkin(skin, news.param2) is { Length: > 0 } words =>
            (words, skin.ShopIcon),
        ChatType.NEW_FEELING => (Localization.UnionNewsMood, "heart"),
        ChatType.NEW_VOICE => (Localization.UnionNewsVoice, "notice"),
        ChatType.UNION_MATCH when ChatNews.OfContest((UnionMatchType)news.param1, news.param2 != 0) is { Length: > 0 } words => (words, "trophy"),
        ChatType.UNION_IMPEACH when news.param1 is 7 or 10 or 13 =>
            (StringUtility.Format(Localization.TipsUnionImpeachNews, news.param1, ChatNews.JobsThatMayImpeach(news.param1, '、')), "notice"),
        ChatType.UNION_DISBAND => (StringUtility.Format(Localization.TipsUnionNewsDisband,
            news.param1 == 0 ? Localization.ThisSeason : Localization.NextSeason, GuildSigns.GradeName(news.param2)), "guild"),
        _ => ("有了新动态", "notice"),
    };
}
