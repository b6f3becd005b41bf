/*
 * Three forms that supply their columns, while the base form draws them, parses what is typed and
 * keeps the working copy. A column given by its bare name is shown and read as its table writes
 * it, and the others add a hint, a choice or a date format.
 */
namespace Game;

/// <summary>The form of a pendant's offer.</summary>
public class MakerHangWidgetStoreUI : MakerForm<HangWidgetStoreInfo>
{
    protected override Column[] Lines =>
    [
        "Id", "Name", "HangWidgetID", "costDiamond",
        new("expiredTime", static row => row.expiredTime < 0 ? Columns.ForEver : UITimeText.GetFormatTime3Unit(row.expiredTime)), "Renew", "isTypeRenew",
    ];
}

/// <summary>The form of a group of pendants.</summary>
public class MakerHangWidgetGroupUI : MakerForm<HangWidgetGroupTable>
{
    protected override Column[] Lines => ["Id", "Name", "HangWidgetCount", "ShowPriority", "IsCanShow", Date("UpFrameTime"), Date("DownFrameTime")];
}

/// <summary>The form of an item that hands a pendant out.</summary>
public class MakerHangWidgetDropItemUI : MakerForm<DropItem>
{
    public Image m_IconImg;
    public Text m_Tips;

    protected override Column[] Lines =>
    [
        "Id", "Name", "Icon", new("Frame") { Choices = static () => ["GreenFrame", "BlueFrame", "PurpleFrame", "OrangeFrame", "RedFrame"] },
        "ItemEffectID", "TypeId", "Tips",
    ];

    /// <summary>
    /// Runs after every edit, refused ones included, so icon and tips follow the working copy, not
    /// the saved row.
    /// </summary>
    protected override void Draw()
    {
        base.Draw();
        MakerHangWidgePreview.ShowIcon(m_IconImg, m_InfoClone!.Icon);
        m_Tips.Value = m_InfoClone.Tips;
    }
}
