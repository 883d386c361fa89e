using System.Xml;

namespace Engine;

/// <summary>
/// Parses XML: attributes and child elements both become parts, and the element's name is also its type.
/// </summary>
internal static class XmlNodes
{
    private const int MaxDepth = 64;

    public static Node Read(byte[] bytes, string file)
    {
        XmlReaderSettings settings = new() { IgnoreComments = true, IgnoreWhitespace = true };
        using XmlReader reader = XmlReader.Create(new MemoryStream(bytes), settings);
        try
        {
            reader.MoveToContent();
            Node root = Element(reader, file);
            while (reader.Read()) { }
            return root;
        }
        catch (XmlException e)
        {
            throw new ContentException(new ContentFault(file, e.LineNumber, e.Message), e);
        }
    }

    private static Node Element(XmlReader reader, string file)
    {
        IXmlLineInfo at = (IXmlLineInfo)reader;
        Node node = new(reader.Name, at.LineNumber) { Type = reader.Name };
        if (reader.Depth > MaxDepth)
            throw new ContentException(new ContentFault(file, node.Line, "nested too deeply"));
        bool isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute())
            node.Add(new Node(reader.Name, at.LineNumber) { Text = reader.Value });
        if (isEmpty)
            return node;
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                node.Add(Element(reader, file));
            else if (reader.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                node.Text += reader.Value;
        }
        return node;
    }
}
