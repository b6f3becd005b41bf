using Game;
using GameMessages;

namespace Backend;

/// <summary>What the invented people say.</summary>
static class SmallTalk
{
    public const string ToVoice = "听到啦[smile]", ToFlowers = "谢谢你送的花[flower]", ToNewFriend = "你好呀，以后一起玩[smile]";

    /// <summary>What three friends write to a player who was away.</summary>
    public static readonly string[][] Letters =
    [
        ["在吗在吗[wink]", "刚才那局你绕得太漂亮了，我在旁边都看呆了", "有空一起组队吧？我带你去吃最大的那颗糖[heart]"],
        [ToFlowers, "明天我也去你的家园帮忙打扫"],
        ["你的新皮肤好好看，在哪里得到的？"],
    ];

    // A subject is talked about in turns by two or three; each line begins with the number of its speaker. Words in braces stand for news and emotions.
    static readonly string[][] s_Public =
    [
        ["0有人一起组队吗？还差一个[wink]", "1我来我来，等我打完这局", "0好嘞，房间里等你"],
        ["0刚才差一点就第一名了[cry]", "1是不是最后十秒被绕住了", "0你怎么知道……", "2摸摸头，下一局一定行[like]"],
        ["0新手求教，怎么才能变长呀", "1先在边上慢慢吃，别急着加速", "2看到大蛇倒下就冲过去捡糖[laugh]", "0懂了，谢谢大家！"],
        ["0扭蛋终于出新皮肤啦[party]", "1吸吸欧气[clover]", "2{emotion}"],
        ["0今天的任务你们做完了吗", "1就差开一个宝箱了", "2早就做完啦，金币到手[coin]"],
        ["0加速会变短吗？", "1会的，留着追人和逃跑的时候用", "0难怪我总是长不大[sweat]"],
        ["0我的家园装修好啦，欢迎来玩[home]", "1刚去看过，小沙发好可爱[love]"],
        ["0一局淘汰了八条蛇[cool]", "1大佬带带我", "2原来刚才是你！我就是那第八条[angry]", "0嘿嘿，下次请你吃糖"],
        ["0大家最喜欢哪个皮肤呀", "1当然是薄荷，看着就凉快", "2我只穿小橙糖，经典永不过时[smile]"],
        ["0有没有热闹一点的公会", "1来我们这儿吧，每天都有人聊天", "0好呀，这就去申请[joy]"],
        ["0再玩最后一局就休息", "1你半小时前也是这么说的[think]", "0{emotion}"],
        ["0被围住的时候怎么办", "1贴着里面转小圈，等它先撞上别人", "2学到了[surprise]"],
        ["0越想赢越容易输[think]", "1那就慢慢吃，等他们急"],
        ["0取名字好难，想了一晚上", "1就叫“想了一晚上”[laugh]"],
        ["0两条大蛇撞在一起，满地都是糖", "1抢到了吗", "0一颗都没有[cry]"],
        ["0手都玩酸了", "1歇一会儿，喝口水"],
        ["0排第十一，就差一名[sweat]", "1下一局就是第十[like]"],
        ["0被新手撞掉了，谁信", "1新手的走位才最难猜[laugh]"],
        ["0刚买完皮肤，金币又没了", "1好看就值[love]"],
        ["0我家猫一直盯着屏幕", "1它也想吃糖[joy]"],
        ["0梦见自己变成一条蛇", "1长吗", "0很短，还在吃[sleep]"],
        ["0第一次拿第一，手在抖[trophy]", "1恭喜！下次请客"],
        ["0变长了反而不敢动", "1绕着自己转圈就好"],
        ["0谁把我圈住的，出来", "1不是我[shy]", "2也不是我"],
        ["0昨天的红包雨抢到了吗", "1抢到啦[diamond]", "0我又忘了"],
        ["0开宝箱全是金币", "1总比空的好[coin]"],
        ["0边上的糖好像没人吃", "1嘘，别告诉大家[silent]"],
        ["0我走直线都能撞到人", "1那是人家等你呢"],
        ["0为什么我一加速就有人拐弯", "1他们也怕你呀[evil]"],
        ["0家里叫我吃饭了", "1快去，糖又不会跑[cake]"],
        ["0种植园的果子该收了", "1谢谢提醒，差点忘了[home]"],
        ["0用什么头像好呢", "1笑着的那个[smile]"],
        ["0短一点反而钻得过去", "1长了就只好绕路"],
        ["0刚才那局好安静", "1大家都在埋头吃[laugh]"],
        ["0朋友第一次玩就赢了我", "1拜他为师吧"],
        ["0输了三局，换个皮肤转运", "1有用吗", "0输得更好看了[cool]"],
        ["0长到五千就紧张", "1我五百就紧张[sweat]"],
        ["0有人也爱贴边走吗", "1我，撞过好几次边界[dizzy]"],
        ["0今天手气真好[clover]", "1分我一点"],
        ["0我在练不加速赢一局", "1赢了吗", "0还在练[think]"],
        ["0下雨天最适合玩这个", "1再来一杯热茶"],
        ["0大蛇的尾巴在哪儿", "1绕了半张地图呢[surprise]"],
        ["0怎么没人说话", "1都在比赛里呢"],
        ["0开着音乐玩更有劲[music]", "1我跟着节奏拐弯"],
        ["0差五颗糖就破纪录了", "1下次从第一颗开始数"],
        ["0你们休息时做什么", "1看别人比赛[joy]"],
        ["0刚学会绕圈[party]", "1小心把自己绕晕"],
        ["0下次请大家吃糖", "1你上次也这么说"],
    ];

    static readonly string[][] s_Guild =
    [
        ["0大家今天的活跃度都做了吗", "1做完啦[like]", "2马上马上，打完这局就去"],
        ["0{grade}", "1恭喜恭喜[party]", "2太强了，带我上分"],
        ["0等会儿组队，有空的来呀", "1算我一个", "2我可能晚十分钟[shy]"],
        ["0{skin}", "1哇，好好看[love]", "0攒了好久的碎片呢"],
        ["0{photo}", "1拍得真好[like]"],
        ["0周末的公会赛大家加油[trophy]", "1{emotion}", "2这次一定要晋级！"],
        ["0{mood}", "1给你送朵花[flower]"],
        ["0今天去谁的家园串门呀", "1来我家坐坐吧[home]", "0来啦来啦"],
        ["0刚才那局有两条大蛇围着我转", "1然后呢然后呢", "0它们自己撞上了[laugh]"],
        ["0今天换了个新头像框，好看吗", "1好看，我也想要[love]"],
        ["0心愿碎片还差两片", "1我有多的，这就给你", "0太谢谢啦[flower]"],
        ["0最近老是第二名[cry]", "1第二名也很厉害啦", "2下次就轮到你第一[clover]"],
        ["0忙了一天，终于上线了", "1辛苦啦，先打一局放松[smile]"],
        ["0谁陪我练绕圈", "1我来，输的人讲笑话"],
        ["0我在这里算长的还是短的", "1算可爱的[joy]"],
        ["0打完这局我去做饭", "1先吃糖，再吃饭[cake]"],
        ["0刚才遇到自己人，舍不得撞", "1他可没舍不得[laugh]"],
        ["0你们都几点玩", "1吃完晚饭就来[moon]"],
        ["0蛇为什么总是迟到", "1因为爱绕圈[laugh]"],
        ["0看到大家都在就安心", "1肉麻[shy]"],
        ["0谁还没吃晚饭", "1我，刚吃了三千颗糖"],
        ["0我妹妹也想玩", "1先教她别撞墙"],
        ["0耳机坏了，听不到音乐", "1我哼给你听[music]"],
        ["0昨晚你们玩到几点", "1不敢说[silent]"],
        ["0老是被同一条蛇撞", "1可能它没看路[sweat]"],
        ["0今天不想赢，只想散步", "1我陪你沿着边走"],
        ["0周末去哪儿玩", "1哪儿也不去，吃糖"],
        ["0键盘旁边放了一包糖", "1难怪越玩越慢[think]"],
        ["0刚学会急转弯", "1然后呢", "0撞上了[sweat]"],
        ["0这里谁最爱聊天", "1你[laugh]"],
        ["0困了，最后一局", "1晚安，梦里继续[sleep]"],
        ["0今天一次也没撞墙", "1值得留念[like]"],
        ["0帮我想个好听的名字", "1叫“下一局就睡”"],
        ["0刚才那条金色的大蛇是谁", "1反正不是我[cry]"],
        ["0我的手比脑子快", "1所以总是加速[evil]"],
        ["0今天谁拿过第一", "1每个人都说是自己[trophy]"],
    ];

    static readonly (string[] Words, string[] Answers)[] s_Answers =
    [
        (["你好", "大家好", "哈喽", "嗨", "在吗", "有人吗", "hello", "Hello", "hi", "Hi"], ["你好呀[smile]", "在的在的，欢迎欢迎", "嗨，今天也要开心哦[wink]"]),
        (["组队", "一起", "开黑", "带我"], ["好呀，看到我在线就邀请我吧[smile]", "没问题，我在线的时候随时叫我[cool]"]),
        (["谢"], ["不客气[shy]", "小事一桩"]),
        (["晚安", "再见", "拜拜", "下了"], ["拜拜，明天见[moon]", "早点休息哦[sleep]"]),
        (["皮肤"], ["扭蛋和商店里都有，攒碎片也能合成", "我最近在攒碎片，还差几片[think]"]),
        (["公会赛", "打比赛", "上场"], ["这就去报名，等我[smile]", "算我一个，一起拿分[trophy]"]),
        (["公会"], ["公会里每天聊聊天就有活跃度", "人多的公会最热闹啦"]),
        (["家园"], ["记得去收种植园里的果子", "改天去你家串门[home]"]),
        (["第一", "赢", "冠军"], ["太厉害了[like]", "恭喜恭喜[party]"]),
        (["输", "难", "撞"], ["没关系，再来一局[smile]", "别灰心，我也经常撞墙[sweat]"]),
        (["怎么", "如何", "技巧"], ["多吃糖，少加速，看准了再绕圈", "贴着大蛇走，等它犯错[evil]"]),
        (["哈哈", "[laugh]", "[joy]"], ["哈哈哈[laugh]", "笑得我尾巴都打结了"]),
    ];

    static readonly string[] s_Greetings =
    [
        "在忙吗？有空邀请我玩一局吧[wink]", "今天的任务做完了吗", "刚才差一点就拿第一了，好可惜[cry]", "有空来我家园坐坐吧[home]", "你的皮肤好好看，在哪里得到的？",
        "下一局叫上我，一起拿第一吧[clover]", "今天吃了几颗糖[cake]", "我刚学会绕圈，下次给你看", "你最喜欢哪种玩法？", "昨晚梦见你赢了[sleep]",
        "看到你上线，来打个招呼[smile]", "有没有不撞墙的秘诀[think]", "今天手气怎么样[clover]", "再赢一局我就去睡[moon]", "你的头像真好看[like]",
        "刚才有条大蛇追着我跑[surprise]", "我在练慢慢吃", "今天想打几局？", "给你留了最大的那颗糖[heart]", "你猜我刚才第几名[wink]", "歇会儿吧，喝口水",
        "我被新手绕住了[joy]", "一起去散步吧，沿着边走", "今天也要开心哦[party]",
    ];

    static readonly string[] s_Thanks =
    [
        ToFlowers, "花收到啦，好香[love]", "今天也有花，真好[smile]", "刚上线就看到你的花[joy]", "花插在窗台上了[flower]", "收到花，下一局一定赢[clover]",
        "你总是记得我[heart]", "好漂亮，比糖还甜[cake]", "谢谢，心情一下就好了[party]", "下次换我送你[shy]", "花很香，人更好[like]", "今天的第一份惊喜[surprise]",
    ];

    static readonly string[] s_Recruitments = ["{0}还有空位，快来一起玩[party]", "{0}招人啦，新手老手都欢迎[love]", "想找伙伴？来{0}，每天都有人聊天[smile]"];

    static readonly string[] s_Anything = ["嗯嗯[smile]", "收到[like]", "知道啦[wink]"];
    static readonly string[] s_Questions = ["？", "?", "吗", "什么", "哪"], s_Unsure = ["这个我也说不好[think]", "让我想想[think]", "下次见面告诉你[wink]"];

    /// <summary>Each has a favourite.</summary>
    public static int BubbleOf(uint roleID) =>
        LocalResources.BubbleBoxTable.ElementAtOrDefault(People.Trait(roleID, "bubble", LocalResources.BubbleBoxTable.Count))?.Id ?? 0;

    /// <summary>The lines of a subject. The subjects come round in turn, each time with other speakers.</summary>
    public static IEnumerable<(uint RoleID, string Text)> Subject(bool inGuild, int number, uint[] speakers, People people)
    {
        string[][] subjects = inGuild ? s_Guild : s_Public;
        foreach (string line in subjects[number % subjects.Length])
        {
            uint roleID = speakers[(number * 5 + number / subjects.Length + line[0] - '0') % speakers.Length];
            yield return (roleID, line[1..] switch
            {
                "{emotion}" => Emotion(0),
                "{grade}" => News(ChatType.NEW_GRADE, people[roleID].publicInfo.grade),
                "{skin}" => News(ChatType.NEW_SKIN, People.NewestSkin(people[roleID]), 2),
                "{photo}" => News(ChatType.NEW_PICTURE),
                "{mood}" => News(ChatType.NEW_FEELING),
                string text => text,
            });
        }
    }

    /// <summary>Null where nothing fits.</summary>
    public static string? AnswerTo(string heard, int time)
    {
        if (ConversationMessageExtensions.ToCustomChat(heard) is { } chat)
            return chat.chatType == ChatType.EMOTION ? Emotion(time % 3) : chat.chatType == ChatType.REDPACKET ? "谢谢老板[love]" : null;
        string[]? answers = Array.Find(s_Answers, known => Array.Exists(known.Words, heard.Contains)).Answers;
        return answers?[time % answers.Length];
    }

    /// <summary>Fits whatever was said or asked.</summary>
    public static string Anything(string heard, int time)
    {
        string[] answers = Array.Exists(s_Questions, heard.Contains) ? s_Unsure : s_Anything;
        return answers[time % answers.Length];
    }

    /// <summary>With it a friend begins to talk.</summary>
    public static string Greeting(int time) => s_Greetings[time % s_Greetings.Length];

    /// <summary>For flowers: another one each day.</summary>
    public static string Thanks(uint roleID) => s_Thanks[(Calendar.Today + People.Trait(roleID, "thanks", s_Thanks.Length)) % s_Thanks.Length];

    /// <summary>What a guild's leader calls into the horn.</summary>
    public static string Recruitment(string guild, int time) => StringUtility.Format(s_Recruitments[time % s_Recruitments.Length], guild);

    /// <summary>The first rows of the table are the friendly ones.</summary>
    static string Emotion(int row) => News(ChatType.EMOTION, LocalResources.EmotionTable.ElementAtOrDefault(row)?.Id ?? 0);

    static string News(ChatType type, params int[] numbers) => new CustomChat { chatType = type, parameter = numbers }.ToMessageText();
}
