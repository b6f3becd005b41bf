/*
 * Holds the values that the create forms start from, with defaults for a player who has made no
 * room yet. CustomRoomCreatePopUI.restoreData gets one from the file, or from older text through
 * Parse, and hands it to the panels. After a room is made, its panel fills a new store, partly
 * through SetExtra, which Parse uses too.
 */
using System.Globalization;
using GameMessages;
using static GameMessages.CustomRoomExtraSetting;

namespace Game;

/// <summary>What the last room was made with.</summary>
public class CreatePanelStore
{
    const char SP_PLANT = '@', SP_ITEM = ',', SP_PROPER_KEY = '|';

    public int id;
    public string name = "";
    public int time = 6, player = 25, wintype, skill = 1, lengthParam, widthParam, speed, npc = 20, blue = 5, red = 5, yellow = 5,
        winScore = 60000, bio_bossCount = 2;

    /// <summary>Reads the text that older versions kept, such as 0,MyRoom,6,25,3|1,0|20. What can't be read stays as it is in a new one.</summary>
    public static CreatePanelStore Parse(string text)
    {
        CreatePanelStore store = new();
        if (text.Split(SP_PLANT)[0].Split(SP_ITEM) is not [_, var name, var time, var players, var keyList, var valueList, ..]) return store;
        (store.name, store.time, store.player) = (Uri.UnescapeDataString(name), Number(time), Number(players));
        string[] keys = keyList.Split(SP_PROPER_KEY), values = valueList.Split(SP_PROPER_KEY);
        // Keys and values pair up by position, so lists of unequal length are dropped whole; name,
        // time and players are kept by then.
        if (keys.Length != values.Length) return store;
        foreach ((string key, string value) in keys.Zip(values)) store.SetExtra((CustomRoomExtraSetting)Number(key), Number(value));
        return store;

        // Goes through float, so 6.5 gives 6; text that is no number gives 0, not the default.
        static int Number(string digits) => float.TryParse(digits, CultureInfo.InvariantCulture, out float number) ? (int)number : 0;
    }

    /// <summary>
    /// Keys without a case, such as the team sizes, change nothing. WritePrefs sets the boss count
    /// itself.
    /// </summary>
    public void SetExtra(CustomRoomExtraSetting key, int value)
    {
        switch (key)
        {
            case KEY_NPC: npc = value; break;
            case KEY_WIN_TYPE: wintype = value; break;
            case KEY_INIT_SPEED: speed = value; break;
            case KEY_WIDTH_PARAM: widthParam = value; break;
            case KEY_EXTRA_SKILLS: skill = value; break;
            case KEY_LENGTH_PARAM: lengthParam = value; break;
            case KEY_TEAM_WIN_SCORE: winScore = value; break;
        }
    }
}

/// <summary>The file of presets, which holds one.</summary>
public class CreatePanelStores
{
    public const string PERSISTENT_FILE_NAME = "CreatePanelStore.dat";

    public List<CreatePanelStore> m_Lists = [];
}
